#pragma once

#include "engine/data/codecs.h"
#include "engine/objects/component.h"
#include "ui/screens/screen_behaviors.h"

namespace UI {

/// Something that comes and goes in its own way. Showing ends a hide that still runs and the other way round, so the
/// last wish holds.
template <class ShowBehavior, class HideBehavior>
class AbstractScreenPanel : public engine::Component {
  REFLECTED(AbstractScreenPanel)
 public:
  /// What they return may be put into a sequence; the object is there from the call on.
  engine::Tween Show() {
    Prepare();
    Owner()->SetActive(true);
    _hideBehavior.Reset();
    return _showBehavior.Show();
  }
  /// The object stays until the end of it.
  engine::Tween Hide() {
    OnHide();
    _showBehavior.Reset();
    return _hideBehavior.Hide().OnComplete({this, [this] { Owner()->SetActive(false); }});
  }
  void ShowInstant() {
    Prepare();
    Owner()->SetActive(true);
    _showBehavior.ShowInstant();
    _hideBehavior.Reset();
  }
  void HideInstant() {
    OnHide();
    _showBehavior.Reset();
    _hideBehavior.HideInstant();
    Owner()->SetActive(false);
  }

 protected:
  virtual void OnShow() {}
  virtual void OnHide() {}

 private:
  /// It comes even when some of it is broken: it has the button that closes it.
  void Prepare() {
    engine::Guarded([this] { OnShow(); }, [this] { return DebugName(); });
  }

  ShowBehavior _showBehavior;
  HideBehavior _hideBehavior;
};

REFLECT_TEMPLATE((template <class ShowBehavior, class HideBehavior>), (AbstractScreenPanel<ShowBehavior, HideBehavior>),
                 (engine::Component), _showBehavior, _hideBehavior)

}  // namespace UI
