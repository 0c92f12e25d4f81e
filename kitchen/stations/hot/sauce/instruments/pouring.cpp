/*
 * Tips bottles and the pan, and fills the dish that receives the finished sauce. The tilt given to
 * a rig drives its animator and, through PouringTilt, the triggers of its stream. While the pan
 * empties, the dish is given its own progress, from which its sauce layer takes the level, and
 * pieces of food fall along a curve onto that rising surface.
 */
#include "kitchen/stations/hot/sauce/instruments/pouring.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "engine/splines/spline_mesh.h"
#include "engine/tween/tween.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "gameplays/input/base_input_item.h"
#include "kitchen/core/props/sauce_materials_config.h"
#include "kitchen/stations/hot/sauce/sauce_layer.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

using engine::Action;
using engine::quat;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;
using engine::vec3;

REFLECT(PouringRig, Component, _toolWp, _animator, _waterflowAnimator)
REFLECT(PouringLiquid, PouringRig, _customParentWp, _rootWp, _hand, _animatorHandler, Dispose)
REFLECT(PouringPan, PouringRig, _stream, _inputItem)
REFLECT(SaucePourOutPlate, Component, _rootWp, _sauceLayer, _places)

void PouringRig::SetAddingTiltState(float value) {
  // An empty result leaves the stream as it is, so a trigger is sent only when there is an answer:
  // true shows the stream, false hides it.
  if (const std::optional<bool> flows = _tilt.Set(_animator, value)) {
    _waterflowAnimator->SetTrigger(*flows ? "t_show" : "t_hide");
  }
}

void PouringLiquid::OnCreate() {
  _animatorHandler->Init({{"EndAnimation", {this, [this] { Action<>{_hideCallback}(); }}}});
}

void PouringLiquid::Init(Ref<SceneObject> moveParent, Ref<engine::Animator> bottleAnimator,
                         Ref<InputManager::IInputItem> inputItem) {
  _moveParent = moveParent;
  _bottleAnimator = bottleAnimator;
  _inputItem = inputItem;
  Owner()->SetActive(true);
}

void PouringLiquid::Open() {
  _bottleAnimator->SetTrigger("t_open");
}

void PouringLiquid::Hide(Action<> endAnimationCallback) {
  _animator->SetTrigger("t_out");
  _hideCallback = std::move(endAnimationCallback);
}

void PouringLiquid::Dispose() {
  Owner()->SetActive(false);
}

void PouringPan::PlaceOnPosition(Ref<SceneObject> moveParent, Action<> callback) {
  constexpr float kSeconds = 0.75f;
  moveParent->SetParent(&*_toolWp);
  Tween::RotateLocal(moveParent, vec3(0), kSeconds);
  // Zero is the tool's own origin, as the pan hangs from it by now. Both tweens last equally long,
  // so the end of this one stands for the turn as well.
  Tween::MoveLocal(moveParent, vec3(0), kSeconds).OnComplete(std::move(callback));
}

void PouringPan::Empty(float tilt, float poured) {
  constexpr float kLast = 0.87f;  // from here on nothing more comes to the lip
  if (poured >= 1) {
    // The hold falls back now, but not the pan.
    tilt = 1;
    // Written straight to the animator, past _tilt, so no stream trigger is sent from here.
    _animator->SetFloat("f_toolWork", tilt);
  }
  // The product keeps an upright pan at 0 however much has run out; a tilt of 0.5 with 0.6 poured
  // gives 0.3.
  _animator->SetFloat("f_empty", tilt * poured);
  // The stream's end follows the rest over the lip, and falls.
  const float fallen = std::max(0.0f, (poured - kLast) / (1 - kLast));
  // Squared, so that the end starts slowly and speeds up: 0.87 poured gives 0, 0.935 gives 0.5 and
  // so 0.25, and 1 gives 1.
  _stream->SetClipFrom(fallen * fallen);
}

void SaucePourOutPlate::OnCreate() {
  // The layer asks for the level through this function, so a new _progress shows only once the
  // layer is refreshed.
  _sauceLayer->Init([this] { return _progress; });
}

void SaucePourOutPlate::InitVisual(const SauceMaterialsConfig& materialsConfig, ProductId productId) {
  _sauceLayer->SetMaterial(materialsConfig.GetMaterial(productId, SauceMaterialsConfig::MaterialType::Default));
}

void SaucePourOutPlate::Enable() {
  Owner()->SetActive(true);
}

void SaucePourOutPlate::Process(float progress) {
  _sauceLayer->Show({}, false);
  // Has to be set before Refresh, or the layer would be drawn with the level of the call before.
  _progress = progress;
  _sauceLayer->Refresh();
}

void SaucePourOutPlate::Catch(const ISauceFryingPan::PouredPiece& food) {
  constexpr float kSeconds = 0.4f;
  constexpr vec3 kNarrower(0.6f, 1, 0.6f);  // than the pan, as in stations/hot/sauce/stove/dish_mesh.json
  constexpr vec3 kOut(-0.035f, 0.005f, 0);
  const Ref<SceneObject> piece = food.piece, surface = _sauceLayer->VisualParent();
  // With three places, pieces 0 to 2 take them and piece 3 keeps its spot from the pan, drawn in
  // by kNarrower: 0.1 from the middle becomes 0.06.
  const bool hasPlace = food.number < _places.size();
  const vec3 place = hasPlace ? _places[food.number]->LocalPosition() : food.place * kNarrower;
  const quat turn = Owner()->Rotation() * (hasPlace ? _places[food.number]->LocalRotation() : food.turn);
  const vec3 from = piece->Position(), over = from + Owner()->Rotation() * kOut;
  const quat flat = piece->Rotation();
  const vec3 axis = Owner()->Rotation() * engine::kForward;

  piece->SetParent(Owner());
  const auto fall = [=, this](float way) {
    const vec3 to = surface->Position() + Owner()->Rotation() * place;  // it rises meanwhile
    // A quadratic curve that bends towards `over` without touching it: halfway, a quarter of
    // `from`, half of `over` and a quarter of `to` are added up.
    piece->SetPosition(glm::mix(glm::mix(from, over, way), glm::mix(over, to, way), way));
    // It tips over the lip, and lies flat again in the end.
    const quat tipped = glm::angleAxis(1.2f * std::sin(glm::pi<float>() * way), axis);
    // The sine is 0 at both ends, and the tip is greatest halfway, at 1.2 radians or about 69
    // degrees.
    piece->SetRotation(tipped * glm::slerp(flat, turn, way));
  };
  // The piece hangs from the dish while it falls, and from the surface once it has landed, so that
  // it then rises with the sauce.
  Tween::Value(
      piece.Get(), [] { return 0.0f; }, fall, 1, kSeconds)
      .SetEase(engine::Ease::Linear)
      .OnComplete({this, [piece, surface] { piece->SetParent(surface.Get()); }});
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
