/*
 * Reads swipe settings from data and works out the screen direction they ask for, either from a
 * fixed angle or from two waypoints.
 */
#include "gameplays/swipe/swipe_settings.h"

#include "engine/data/codecs.h"
#include "gameplays/overlay/overlay_controller.h"

/// Shared, so that a swipe's settings can be copied. The mini-game fills in its services when it starts.
template <>
struct engine::Codec<std::shared_ptr<Gameplays::Swipe::AbstractTargetVectorGetter>> {
  using Getter = Gameplays::Swipe::AbstractTargetVectorGetter;
  // Reads through the codec for unique pointers and then hands over ownership; if that leaves the
  // pointer null, the result is null too.
  static void Read(std::shared_ptr<Getter>& into, const Value& from, Reading& reading) {
    std::unique_ptr<Getter> getter;
    Codec<std::unique_ptr<Getter>>::Read(getter, from, reading);
    into = std::move(getter);
  }
};

namespace Gameplays::Swipe {

REFLECT(AbstractTargetVectorGetter, DataObject)
REFLECT(FloatTargetVectorGetter, AbstractTargetVectorGetter, _targetAngle)
REFLECT(WpsTargetVectorGetter, AbstractTargetVectorGetter, _origin, _second, _overlayController)
REFLECT(SwipeGameplayComponentsSettings, void, _collider, _hintWp, _targetVectorGetter)
REFLECT(SerializableSwipeable, void, _swipeGameplayComponentsSettings)
REFLECT(SwipeGameplaySerializedSettings, void, _withTip, _allowTap)

engine::vec2 FloatTargetVectorGetter::GetVector() const {
  const float angle = glm::radians(_targetAngle);
  // Sine goes to x because 0 is up: 90 gives (1, 0) and 180 gives (0, -1).
  return {std::sin(angle), std::cos(angle)};
}

engine::vec2 WpsTargetVectorGetter::GetVector() const {
  // Both waypoints must be set and the overlay controller injected by now.
  return _overlayController->WorldToOverlayPosition(&*_second) - _overlayController->WorldToOverlayPosition(&*_origin);
}

}  // namespace Gameplays::Swipe
