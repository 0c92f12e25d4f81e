#pragma once

#include <memory>
#include <vector>

#include "engine/core/action.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/physics/collider.h"
#include "engine/text/text.h"
#include "engine/tween/sequence.h"

namespace UI {

class AbstractToucheObject;

/// A way to show and hide a piece of the interface. Data chooses the class, and ways may nest. The callback comes once,
/// when the switch is done or a newer one ends it.
class IPageSwitcher {
 public:
  virtual ~IPageSwitcher() = default;
  virtual void Switch(bool state, engine::Action<> callback) = 0;
  virtual void SwitchImmediate(bool state, engine::Action<> callback) = 0;
};

/// The base of those that know no in-between.
class InstantSwitcher : public engine::DataObject, public IPageSwitcher {
  REFLECTED(InstantSwitcher)
 public:
  void Switch(bool state, engine::Action<> callback) override { SwitchImmediate(state, std::move(callback)); }
};

class ComponentSwitcher : public InstantSwitcher {
  REFLECTED(ComponentSwitcher)
 public:
  void SwitchImmediate(bool state, engine::Action<> callback) override;

 private:
  std::vector<engine::Ref<engine::Collider>> _colliders;
};

class SetActiveSwitcher : public InstantSwitcher {
  REFLECTED(SetActiveSwitcher)
 public:
  void SwitchImmediate(bool state, engine::Action<> callback) override;

 private:
  std::vector<engine::Ref<engine::SceneObject>> _roots;
};

class ToucheObjectAvailabilitySwitcher : public InstantSwitcher {
  REFLECTED(ToucheObjectAvailabilitySwitcher)
 public:
  void SwitchImmediate(bool state, engine::Action<> callback) override;

 private:
  std::vector<engine::Ref<AbstractToucheObject>> _items;
};

class ScaleSwitcher : public engine::DataObject, public IPageSwitcher {
  REFLECTED(ScaleSwitcher)
 public:
  void Switch(bool state, engine::Action<> callback) override;
  void SwitchImmediate(bool state, engine::Action<> callback) override;

 private:
  void TakeSingle();

  engine::Ref<engine::SceneObject> _scaleTransform;  // one that joins the list
  std::vector<engine::Ref<engine::SceneObject>> _scaleTransforms;
  float _scaleShow = 1;
  float _scaleHide = 0;
  float _showTime = 0.35f;
  float _hideTime = 0.35f;
  engine::Ease _showEase = engine::Ease::OutQuart;
  engine::Ease _hideEase = engine::Ease::InQuart;

  engine::Sequence _running;
};

/// The base of fades.
class AlphaSwitcher : public engine::DataObject, public IPageSwitcher {
  REFLECTED(AlphaSwitcher)
 public:
  void Switch(bool state, engine::Action<> callback) override;
  void SwitchImmediate(bool state, engine::Action<> callback) override;

 protected:
  /// Fades all that belongs to it and adds the fades to the sequence.
  virtual void Fade(float alpha, float time, const engine::Sequence& sequence) = 0;

 private:
  float _alphaShow = 1;
  float _alphaHide = 0;
  float _showTime = 0.35f;
  float _hideTime = 0.35f;

  engine::Sequence _running;
};

class SpriteAlphaSwitcher : public AlphaSwitcher {
  REFLECTED(SpriteAlphaSwitcher)
 protected:
  void Fade(float alpha, float time, const engine::Sequence& sequence) override;

 private:
  std::vector<engine::Ref<engine::SpriteRenderer>> _sprites;
};

class TextAlphaSwitcher : public AlphaSwitcher {
  REFLECTED(TextAlphaSwitcher)
 protected:
  void Fade(float alpha, float time, const engine::Sequence& sequence) override;

 private:
  std::vector<engine::Ref<engine::Text>> _texts;
};

/// Waits before another one.
class DelayedPageSwitcher : public engine::DataObject, public IPageSwitcher {
  REFLECTED(DelayedPageSwitcher)
 public:
  void Switch(bool state, engine::Action<> callback) override;
  void SwitchImmediate(bool state, engine::Action<> callback) override;

 private:
  void SwitchInner(void (IPageSwitcher::*how)(bool, engine::Action<>), bool state, engine::Action<> callback);

  std::unique_ptr<IPageSwitcher> _pageSwitcher;
  float _delayForShow = 0;
  float _delayForHide = 0;

  engine::Tween _delay;
  engine::Action<> _waiting;  // the callback of the switch that is being delayed
};

/// Several together; done when the last one is.
class GroupPageSwitcher : public engine::DataObject, public IPageSwitcher {
  REFLECTED(GroupPageSwitcher)
 public:
  void Switch(bool state, engine::Action<> callback) override;
  void SwitchImmediate(bool state, engine::Action<> callback) override;

 private:
  std::vector<std::unique_ptr<IPageSwitcher>> _switchers;
};

}  // namespace UI
