#pragma once

#include <climits>
#include <memory>
#include <string>

#include "engine/core/event.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/sprite.h"
#include "engine/text/font.h"
#include "engine/text/text_layout.h"

namespace engine {

/// A text in the scene or on a flat layer. It is set when it is drawn or when somebody asks for its measures. Its tags
/// stand at ReadRichText; <sprite name="star"> shows the sprite of that file.
///
///     {"type": "engine.Text", "_text": "<color=#E04020>Big</color> burger", "_size": 0.8, "_rectangle": [6, 2],
///      "_autoSize": true, "_outlineWidth": 0.1, "_outlineColor": "#803010"}
class Text : public Renderer {
  REFLECTED(Text)
 public:
  Text();

  const std::string& GetText() const { return _text; }
  void SetText(std::string text);
  const Color& GetColor() const { return _color; }
  void SetColor(const Color& color);
  Font* GetFont() const { return _font.Get(); }
  void SetFont(Ref<Font> font);
  TextStyle Style() const { return _style; }
  void SetStyle(TextStyle style);
  TextAlignment Alignment() const { return _alignment; }
  void SetAlignment(TextAlignment alignment);
  /// Characters go one by one from the right, as the game prepared them.
  void SetRightToLeft(bool rightToLeft);
  /// For a text in borrowed characters; null for any other.
  void SetSpeller(Speller speller);
  /// The language of all labels that don't name their own.
  static void SetUsualLanguage(std::string code);
  float Size() const { return _size; }
  void SetSize(float size);
  float GreatestSize() const { return _greatestSize; }
  void SetGreatestSize(float size);
  int MaxVisibleCharacters() const { return _maxVisibleCharacters; }
  void SetMaxVisibleCharacters(int count);
  const vec2& Rectangle() const { return _rectangle; }
  void SetRectangle(const vec2& size);

  /// Width and height of the text as it is set, in the label's own units.
  const vec2& Rendered() { return Layout().rendered; }
  /// The letters, set anew if anything has changed.
  const TextLayout& Layout();
  /// Sets the text at once, changed or not.
  void Rebuild();
  /// Has the text set again before it is drawn the next time.
  void MarkChanged() { _changed = true; }
  /// Moves letters of the text as it is set now, until it is set again: `text.Bend([](TextLayout& layout) { ... });`
  template <class F>
  void Bend(const F& bend) {
    Layout();
    bend(_layout);
    _meshChanged = true;
  }

  /// Some text was set anew.
  static Event<Text*>& Changed();

  Bounds GetBounds() const override;
  void Draw(std::vector<DrawItem>& items, const View& view) override;

 private:
  const std::string& Language() const;
  void BuildMesh();

  std::string _text;
  Ref<Font> _font;  // none: the usual one
  TextStyle _style = TextStyle::Normal;
  Color _color;
  TextAlignment _alignment = TextAlignment::Center;
  float _size = 1;         // height of a line, in the object's units
  bool _autoSize = false;  // as big as fits the rectangle, between these two
  float _smallestSize = 0.1f;
  float _greatestSize = 1;
  vec2 _rectangle{0};      // around the object's place; 0: lines end where the text says, any number of them
  float _lineSpacing = 0;  // added, as a share of the size
  bool _rightToLeft = false;
  Speller _speller = nullptr;
  std::string _language;  // such as "ja", for a text that is never translated
  int _maxVisibleCharacters = INT_MAX;

  // Lengths here are shares of the size; up to 0.15 in all.
  float _outlineWidth = 0;
  Color _outlineColor{0.3f, 0.15f, 0.1f, 1};
  Color _shadowColor{0, 0, 0, 0};
  vec2 _shadowOffset{0, -0.05f};

  TextLayout _layout;
  std::string _layoutLanguage;
  std::vector<Ref<Sprite>> _sprites;  // those of the layout
  Mesh _mesh;
  bool _changed = true;
  bool _meshChanged = true;
};

}  // namespace engine
