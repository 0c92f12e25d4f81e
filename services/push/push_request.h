#pragma once

#include "app/storage/serialized_prefs.h"
#include "engine/container/container.h"
#include "ui/touch/abstract_button.h"

// The popup that asks whether reminders may come: when it is due, and its two answers.

namespace UI {
class PopupManager;
}

namespace Services {

class PushController;

class IPushRequestChecker {
 public:
  virtual ~IPushRequestChecker() = default;
  virtual bool NeedToShow() const = 0;
  /// The same; a yes counts as having asked.
  virtual bool CheckPushRequest() = 0;
};

/// Due once, and only while there is no controller of reminders.
class PushRequestChecker : public engine::Service, public IPushRequestChecker {
  REFLECTED(PushRequestChecker)
 public:
  using Interfaces = engine::Contracts<IPushRequestChecker>;
  static constexpr const char* IsPopupShowPrefsName = "PUSH_REQUEST_SHOWED";

  bool IsShowed() const { return _isShowed.Value(); }
  bool NeedToShow() const override { return !_pushController && !IsShowed(); }
  bool CheckPushRequest() override;

 private:
  engine::Optional<PushController> _pushController;
  App::SerializedPrefsBool _isShowed{IsPopupShowPrefsName};
};

/// One of the two answers. Either closes the popup.
class AbstractPushRequestButton : public UI::AbstractButton {
  REFLECTED(AbstractPushRequestButton)
 protected:
  void ButtonAction() override;

 private:
  engine::Injected<UI::PopupManager> _popupManager;
};

class RefusalPushRequestButton : public AbstractPushRequestButton {
  REFLECTED(RefusalPushRequestButton)
};

class SubmitPushRequestButton : public AbstractPushRequestButton {
  REFLECTED(SubmitPushRequestButton)
 protected:
  void ButtonAction() override;

 private:
  engine::Optional<PushController> _pushController;
};

}  // namespace Services
