#pragma once

#include <string>
#include <vector>

#include "engine/toolkit2d/ui_sprite.h"
#include "engine/tween/tween.h"

namespace UI {

/// One way to colour, fade and swap a picture, whatever kind of sprite shows it.
class UniversalSprite : public engine::Component {
  REFLECTED(UniversalSprite)
 public:
  virtual engine::Color Color() const = 0;
  virtual void SetColor(const engine::Color& color) = 0;
  /// In no time: at once, and no tween.
  virtual engine::Tween SetColor(const engine::Color& color, float time) = 0;
  virtual engine::Tween SetAlpha(float alpha, float time) = 0;
  /// An unknown name changes nothing.
  virtual void SetSprite(const std::string& name) = 0;
};

/// A universal sprite over a plain one, with a list of the pictures that it may show.
class SpriteRendererUniversalSprite : public UniversalSprite {
  REFLECTED(SpriteRendererUniversalSprite)
 public:
  engine::Color Color() const override { return _spriteRenderer->GetColor(); }
  void SetColor(const engine::Color& color) override { _spriteRenderer->SetColor(color); }
  engine::Tween SetColor(const engine::Color& color, float time) override;
  engine::Tween SetAlpha(float alpha, float time) override;
  void SetSprite(const std::string& name) override;

 private:
  engine::Ref<engine::SpriteRenderer> _spriteRenderer;
  std::vector<engine::Ref<engine::Sprite>> _switchableSprites;
};

/// A universal sprite over one of the 2D layer, which has its own collection of pictures.
class ToolkitUniversalSprite : public UniversalSprite {
  REFLECTED(ToolkitUniversalSprite)
 public:
  engine::Color Color() const override { return _toolkitSprite->GetColor(); }
  void SetColor(const engine::Color& color) override { _toolkitSprite->SetColor(color); }
  engine::Tween SetColor(const engine::Color& color, float time) override;
  engine::Tween SetAlpha(float alpha, float time) override;
  void SetSprite(const std::string& name) override { _toolkitSprite->SetSpriteId(_toolkitSprite->FindId(name)); }

 private:
  engine::Ref<engine::UiSprite> _toolkitSprite;
};

}  // namespace UI
