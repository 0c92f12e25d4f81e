#include "engine/core/gradient.h"

namespace engine {
namespace {

/// The keys around a time and the interpolation fraction between them.
template <class Key>
struct Between {
  Between(const std::vector<Key>& keys, float time) : from(&keys.front()), to(from) {
    for (const Key& key : keys) {
      from = to;
      to = &key;
      if (key.time >= time) break;
    }
    if (to->time > from->time) fraction = glm::clamp((time - from->time) / (to->time - from->time), 0.0f, 1.0f);
  }
  const Key* from;
  const Key* to;
  float fraction = 1;
};

}  // namespace

Color Gradient::operator()(float time) const {
  Color color;
  if (!colors.empty()) {
    const Between<ColorKey> between(colors, time);
    color = Mix(between.from->color, between.to->color, between.fraction);
  }
  if (!alphas.empty()) {
    const Between<AlphaKey> between(alphas, time);
    color.a = glm::mix(between.from->alpha, between.to->alpha, between.fraction);
  }
  return color;
}

}  // namespace engine
