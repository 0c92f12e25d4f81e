#pragma once

#include <vector>

#include "engine/container/services.h"
#include "engine/drawing/renderer.h"

namespace Kitchen {

class ProductWrappingData;

/// One look that a mesh can take on while it is cooked. It is written to the renderer's property block, so food that
/// shares a material stays independent.
class BaseWrapState : public engine::DataObject {
  REFLECTED(BaseWrapState)
 public:
  void Init(engine::Ref<engine::MeshRenderer> mesh);
  /// At once for a time of 0, else over that many seconds.
  void Wrap(float time = 0);
  virtual bool Available() const = 0;

 protected:
  virtual void InitInner() {}
  virtual void WrapImmediate() = 0;
  virtual void WrapIterative(float time) = 0;

  engine::Ref<engine::MeshRenderer> Mesh;
};

/// A picture laid over the food.
class TextureChangingState : public BaseWrapState {
  REFLECTED(TextureChangingState)
 public:
  bool Available() const override { return true; }
  /// From 0, none of it, to 1, its full strength.
  void WrapToValue(float value) { SetStrength(WrapStrength() * value); }
  void UpdateTexture();

  virtual engine::Ref<engine::Texture> ChangingTexture() const = 0;
  virtual float WrapStrength() const = 0;

 protected:
  void InitInner() override { _wasCovered = false; }
  void WrapImmediate() override;
  void WrapIterative(float time) override;

 private:
  void SetStrength(float strength);

  bool _wasCovered = false;  // by any picture, at its last write: there is nothing to fade in then
};

class Roasted : public TextureChangingState {
  REFLECTED(Roasted)
 public:
  engine::Ref<engine::Texture> ChangingTexture() const override;
  float WrapStrength() const override { return 1; }

 private:
  engine::Injected<ProductWrappingData> _data;
};

class Sauced : public TextureChangingState {
  REFLECTED(Sauced)
 public:
  void SetTexture(engine::Ref<engine::Texture> texture);
  engine::Ref<engine::Texture> ChangingTexture() const override { return _texture; }
  float WrapStrength() const override { return _wrapStrength; }

 private:
  float _wrapStrength = 0.75f;

  engine::Ref<engine::Texture> _texture;
};

/// Grains strewn over the food. There are two layers of them; each wrap uses one up.
class ColorChangingState : public BaseWrapState {
  REFLECTED(ColorChangingState)
 public:
  bool Available() const override { return _usedLayers < kLayers; }
  /// Fades in the layer that the next wrap would use.
  void WrapToValue(float value);
  /// Fades the layers that are used.
  void WrapAllToValue(float value);

  virtual engine::Color Color() const = 0;

 protected:
  void WrapImmediate() override { SetLayer(_usedLayers++, Color().a); }
  void WrapIterative(float time) override;

 private:
  static constexpr int kLayers = 2;

  void SetLayer(int layer, float alpha);

  int _usedLayers = 0;
};

class Spiced : public ColorChangingState {
  REFLECTED(Spiced)
 public:
  engine::Color Color() const override { return _color; }
  void SetColor(const engine::Color& color) { _color = color; }

 private:
  engine::Color _color;
};

/// Switches on what clings to the food.
class MeshAddingState : public BaseWrapState {
  REFLECTED(MeshAddingState)
 public:
  bool Available() const override { return true; }

 protected:
  void WrapImmediate() override;
  void WrapIterative(float) override { WrapImmediate(); }

 private:
  std::vector<engine::Ref<engine::SceneObject>> _objectsToAdd;
};

class Coated : public MeshAddingState {
  REFLECTED(Coated)
};

}  // namespace Kitchen
