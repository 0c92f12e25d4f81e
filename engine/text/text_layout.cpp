/*
 * Turns rich text into placed quads for letters and sprites, in the label's own units around the
 * middle of its rectangle. A Setter serves one call: its constructor reads the tags, shapes the
 * characters into pieces and marks where lines may break; Set then picks a size, cuts the pieces
 * into lines and places them. Pieces are measured in font sizes, so trying another size means
 * breaking and measuring again, but not shaping. The methods share _size, which has to be settled
 * before the final lines are cut.
 */
#include "engine/text/text_layout.h"

#include <hb.h>

#include <algorithm>
#include <cmath>

#include "engine/text/font.h"
#include "engine/text/glyph_atlas.h"
#include "engine/text/line_breaks.h"
#include "engine/text/rich_text.h"

namespace engine {

namespace {

constexpr float kTabWidth = 2;         // in font sizes
constexpr float kItalicLean = 0.2f;    // to the right, for each unit upwards
constexpr float kSpriteHeight = 1.1f;  // in font sizes: a little over the letters
constexpr float kSpriteBottom = -0.2f;
constexpr float kTallScriptGap = 0.2f;  // between lines of other scripts, whose marks stand far above and below

/// What moves as one: a letter, a syllable of a script that joins them, a space, a sprite.
struct Piece {
  enum Kind { kGlyphs, kSpace, kNewLine, kTab, kSprite };
  Kind kind = kGlyphs;
  // Index into RichText::characters. Glyphs that share a character after shaping share a piece, so
  // one piece can stand for several characters and the indexes may skip.
  int character = 0;
  const FontFace* face = nullptr;
  std::vector<ShapedGlyph> glyphs;
  float advance = 0;       // in font sizes
  bool breakable = false;  // a line may end behind it
};

// Pieces from begin up to, but not including, end. An empty line still gets a size, so that it
// takes up height.
struct Line {
  std::size_t begin = 0, end = 0;  // trailing spaces left out
  float width = 0;
  float size = 0;     // the greatest font size in it
  bool last = false;  // of its paragraph
};

class Setter {
 public:
  Setter(std::string_view text, const TextFormat& format)
      : _format(format),
        _rich(ReadRichText(text, format.speller)),
        _bold(format.style == TextStyle::Bold || format.style == TextStyle::BoldItalic),
        _main(format.font->MainFace(_bold)) {
    Shape();
    // Without a width nothing wraps: the limit in BreakLines is then infinite and no breaks are
    // needed.
    if (format.rectangle.x > 0) MarkBreaks();
  }

  TextLayout Set() {
    TextLayout layout;
    layout.characterCount = _rich.characterCount;
    // PickSize leaves its last trial in _size, which need not be the size it returns, so the
    // result is written back before lines are cut.
    layout.size = _size = PickSize();
    if (_pieces.empty()) return layout;
    const std::vector<Line> lines = BreakLines(nullptr);
    layout.lineCount = static_cast<int>(lines.size());
    layout.rendered = Measure(lines);
    layout.overflows = !Fits();
    layout.missingLetters = MissingLetters();
    // A new letter can start their picture over.
    const GlyphAtlas& atlas = GlyphAtlas::Shared();
    // The arrangement is read before placing. If Place changes it by adding a letter, quads made
    // so far may point at old places in the picture, so they are dropped and made once more. A
    // change in the second round is not followed: the stored number then differs from the atlas,
    // and the caller can tell.
    for (int tries = 0; tries < 2 && layout.arrangement != atlas.Arrangement(); ++tries) {
      layout.arrangement = atlas.Arrangement();
      layout.quads.clear();
      Place(lines, layout);
    }
    // Quads refer to sprites by index, so the names can move out now. This makes Set a method to
    // call once.
    layout.sprites = std::move(_rich.sprites);
    return layout;
  }

 private:
  const RichCharacter& CharacterOf(const Piece& piece) const {
    return _rich.characters[static_cast<std::size_t>(piece.character)];
  }
  const FontFace& FaceFor(char32_t code) const { return _format.font->FaceFor(code, _bold, _format.language); }
  // A character's own size wins and stays as it is while PickSize tries others.
  float SizeOf(const Piece& piece) const {
    const float own = CharacterOf(piece).size;
    return own > 0 ? own : _size;
  }

  /// The width of a piece that starts this far from its line's start.
  float Width(const Piece& piece, float pen) const {
    if (piece.kind != Piece::kTab) return piece.advance * SizeOf(piece);
    const float tab = kTabWidth * SizeOf(piece);
    // The next stop to the right of the pen. At size 1 stops are 2 apart, so a tab at 3 is 1 wide
    // and a tab at 4 is 2 wide. The 0.001 keeps a pen that rounding left just short of a stop from
    // getting a tab of almost no width.
    return (std::floor(pen / tab + 0.001f) + 1) * tab - pen;
  }

  void Shape() {
    const std::vector<RichCharacter>& characters = _rich.characters;
    std::u32string run;
    for (std::size_t i = 0; i < characters.size();) {
      const char32_t code = characters[i].code;
      if (characters[i].sprite >= 0 || code == U'\n' || code == U'\t' || code == U' ') {
        AddSpecial(i++);
        continue;
      }
      // A run: one face, one script, one size. Signs without a script of their own stay with the letters before them.
      const FontFace& face = FaceFor(code);
      hb_script_t script = HB_SCRIPT_COMMON;
      run.clear();
      const std::size_t begin = i;
      // The first character passes all these tests, as the size is its own and the script still
      // open, so a run is never empty and the outer loop moves on.
      for (; i < characters.size(); ++i) {
        const RichCharacter& next = characters[i];
        if (next.sprite >= 0 || next.code == U'\n' || next.code == U'\t' || next.code == U' ') break;
        if (next.size != characters[begin].size) break;
        const hb_script_t own = hb_unicode_script(hb_unicode_funcs_get_default(), next.code);
        const bool neutral = own == HB_SCRIPT_COMMON || own == HB_SCRIPT_INHERITED;
        // A comma after Latin letters stays in their run if their face has it, even where FaceFor
        // would choose another. An opening bracket comes before any script is known, so there the
        // faces have to match.
        const bool stays = neutral && script != HB_SCRIPT_COMMON && face.Has(next.code);
        if (i > begin && !stays && &FaceFor(next.code) != &face) break;
        if (!neutral && script != HB_SCRIPT_COMMON && own != script) break;
        if (!neutral) script = own;
        run.push_back(next.code);
      }
      AddRun(begin, run, face);
    }
  }

  void AddSpecial(std::size_t i) {
    const RichCharacter& character = _rich.characters[i];
    Piece piece;
    piece.character = static_cast<int>(i);
    piece.face = &_main;
    if (character.sprite >= 0) {
      piece.kind = Piece::kSprite;
      const std::string& name = _rich.sprites[static_cast<std::size_t>(character.sprite)];
      // Widths are given for a height of 1: a sprite 1.5 wide advances by 1.65 font sizes. A width
      // of 0 makes Draw leave the sprite out.
      piece.advance = _format.spriteWidth ? _format.spriteWidth(name) * kSpriteHeight : 0;
    } else if (character.code == U'\n') {
      piece.kind = Piece::kNewLine;
    } else {
      piece.kind = character.code == U'\t' ? Piece::kTab : Piece::kSpace;
      std::vector<ShapedGlyph> space;
      // Spaces are measured in the main face, whatever letters stand beside them. A tab gets this
      // advance too, but Width ignores it.
      _main.Shape(std::u32string_view(U" "), space);
      piece.advance = space.empty() ? 0.25f : space[0].advance;
    }
    _pieces.push_back(std::move(piece));
  }

  void AddRun(std::size_t begin, const std::u32string& run, const FontFace& face) {
    // One run in another face widens the gaps of the whole text, not just those beside it.
    if (&face != &_main) _scriptGap = kTallScriptGap;
    std::vector<ShapedGlyph> glyphs;
    if (_format.rightToLeft) {
      // Shaped alone, characters neither join nor change their order. The index in the run is put
      // in by hand, since the shaper sees one character at a time.
      for (std::size_t i = 0; i < run.size(); ++i) {
        const std::size_t first = glyphs.size();
        face.Shape({&run[i], 1}, glyphs);
        for (std::size_t k = first; k < glyphs.size(); ++k) glyphs[k].character = static_cast<int>(i);
      }
    } else {
      face.Shape(run, glyphs);
    }
    for (const ShapedGlyph& glyph : glyphs) {
      const int character = static_cast<int>(begin) + glyph.character;
      // A letter and its mark that come back under one character stay in one piece, so neither a
      // line break nor maxVisibleCharacters can part them.
      if (_pieces.empty() || _pieces.back().kind != Piece::kGlyphs || _pieces.back().character != character) {
        Piece& piece = _pieces.emplace_back();
        piece.character = character;
        piece.face = &face;
      }
      _pieces.back().glyphs.push_back(glyph);
      _pieces.back().advance += glyph.advance;
    }
  }

  std::u32string MissingLetters() const {
    std::u32string missing;
    for (const RichCharacter& character : _rich.characters) {
      const bool isLetter = character.sprite < 0 && character.code > U' ';
      // FaceFor returns a face for any code, so only OwnFaceFor, which can be null, tells that a
      // letter is missing.
      if (isLetter && !_format.font->OwnFaceFor(character.code, _bold, _format.language)) missing += character.code;
    }
    return missing;
  }

  // Each character adds exactly one code, a sprite its placeholder, so that positions in this
  // string match those in _rich.characters.
  void MarkBreaks() {
    constexpr char32_t kPicture = 0xfffc;
    std::u32string text;
    for (const RichCharacter& character : _rich.characters) text += character.sprite >= 0 ? kPicture : character.code;
    const std::vector<bool> mayStart = FindLineStarts(text, _format.language);
    for (std::size_t i = 1; i < _pieces.size(); ++i) {
      const auto first = static_cast<std::size_t>(_pieces[i].character);
      _pieces[i - 1].breakable = mayStart[first] && !_rich.characters[first - 1].together;
    }
  }

  /// Cuts the text into lines at the present size. Tells whether a word had to be cut.
  std::vector<Line> BreakLines(bool* cutWord) const {
    const float limit = _format.rectangle.x > 0 ? _format.rectangle.x * 1.0001f : INFINITY;
    std::vector<Line> lines;
    std::size_t begin = 0, breakAt = 0;
    float pen = 0;
    // Closes a line before piece "to" and starts the next one there. The width is summed anew
    // without trailing spaces, and serves as the pen so that tabs keep their stops.
    const auto end = [&](std::size_t to, bool last) {
      Line line{begin, to, 0, 0, last};
      while (line.end > line.begin && _pieces[line.end - 1].kind == Piece::kSpace) --line.end;
      for (std::size_t i = line.begin; i < line.end; ++i) {
        line.width += Width(_pieces[i], line.width);
        line.size = std::max(line.size, SizeOf(_pieces[i]));
      }
      // A line with nothing in it takes its height from the piece that ended it, such as the
      // newline, or from the label's size at the end of the text.
      if (line.size == 0) line.size = to < _pieces.size() ? SizeOf(_pieces[to]) : _size;
      lines.push_back(line);
      begin = breakAt = to;
      pen = 0;
    };
    for (std::size_t i = 0; i < _pieces.size(); ++i) {
      const Piece& piece = _pieces[i];
      if (piece.kind == Piece::kNewLine) {
        end(i, true);
        begin = breakAt = i + 1;
        continue;
      }
      const float width = Width(piece, pen);
      // Spaces never start a new line: they hang over the edge and are trimmed. With i > begin
      // each line keeps at least one piece, so even a letter wider than the rectangle can't stall
      // the loop.
      if (piece.kind != Piece::kSpace && pen + width > limit && i > begin) {
        const bool together = CharacterOf(piece).together;
        // With no break in this line, the word is cut before this piece and cutWord reports it.
        // Characters held together run over the edge instead.
        if (breakAt > begin || !together) {
          if (breakAt == begin && cutWord) *cutWord = true;
          end(breakAt > begin ? breakAt : i, false);
          i = begin - 1;  // go on with what moved to the new line
          continue;
        }
      }
      pen += width;
      if (piece.breakable) breakAt = i + 1;
    }
    // Runs after a final newline too, which gives an empty last line. So there is always at least
    // one line, as Measure needs for lines.back().
    end(_pieces.size(), true);
    return lines;
  }

  float LineHeight(const Line& line) const { return line.size * (_main.Ascender() - _main.Descender()); }
  // What the face's line height leaves beyond the letters, plus extra spacing. With ascender 0.9,
  // descender -0.25 and line height 1.3, a line of size 2 is 2.3 high and its gap 0.3.
  float Gap(const Line& line) const {
    return line.size * (_main.LineHeight() - _main.Ascender() + _main.Descender() + _format.lineSpacing + _scriptGap);
  }

  vec2 Measure(const std::vector<Line>& lines) const {
    vec2 size(0);
    for (const Line& line : lines) {
      size.x = std::max(size.x, line.width);
      size.y += LineHeight(line) + (&line == &lines.back() ? 0 : Gap(line));
    }
    return size;
  }

  /// Whether the text stays inside its rectangle at the present size, without a word cut in two.
  bool Fits() const {
    const vec2 box = _format.rectangle;
    bool cutWord = false;
    const vec2 needed = Measure(BreakLines(&cutWord));
    return !cutWord && (box.x <= 0 || needed.x <= box.x * 1.001f) && (box.y <= 0 || needed.y <= box.y * 1.001f);
  }

  // Halves the range ten times, where low is a size that fitted or the smallest. From 0.1 to 1
  // this ends within 0.001 of the limit. The smallest size is returned untested if nothing else
  // fits; Set finds out through Fits.
  float PickSize() {
    if (!_format.autoSize) return _format.size;
    const auto fits = [&](float size) {
      _size = size;
      return Fits();
    };
    float low = std::min(_format.autoSize->x, _format.autoSize->y), high = _format.autoSize->y;
    if (_pieces.empty() || fits(high)) return high;
    for (int step = 0; step < 10; ++step) {
      const float middle = (low + high) / 2;
      (fits(middle) ? low : high) = middle;
    }
    return low;
  }

  void Place(const std::vector<Line>& lines, TextLayout& layout) const {
    // Relies on the enumeration having five columns to a row: BottomRight is 12, so row 2 and
    // column 2.
    const int row = static_cast<int>(_format.alignment) / 5, column = static_cast<int>(_format.alignment) % 5;
    const vec2 box = _format.rectangle, height(0, layout.rendered.y);
    // Heights grow upwards from the middle. In a box 4 high, a text 1 high starts at 2, 0.5 or -1.
    // Without a height, top text hangs below the label's place and bottom text stands on it.
    float top = row == 0 ? box.y / 2 : row == 1 ? height.y / 2 : height.y - box.y / 2;
    for (const Line& line : lines) {
      const float baseline = top - line.size * _main.Ascender();
      top -= LineHeight(line) + Gap(line);

      float stretch = 0;
      const bool fill = box.x > line.width && (column == 4 || (column == 3 && !line.last));
      if (fill) {
        const auto spaces = std::count_if(_pieces.begin() + static_cast<std::ptrdiff_t>(line.begin),
                                          _pieces.begin() + static_cast<std::ptrdiff_t>(line.end),
                                          [](const Piece& piece) { return piece.kind == Piece::kSpace; });
        if (spaces > 0) stretch = (box.x - line.width) / static_cast<float>(spaces);
      }
      const float width = stretch > 0 ? box.x : line.width;
      const bool atRight = column == 2 || (column >= 3 && _format.rightToLeft);
      const float left = column == 1 ? -width / 2 : atRight ? box.x / 2 - width : -box.x / 2;

      float pen = 0;
      for (std::size_t i = line.begin; i < line.end; ++i) {
        const Piece& piece = _pieces[i];
        const float advance = Width(piece, pen) + (piece.kind == Piece::kSpace ? stretch : 0);
        const float x = _format.rightToLeft ? left + width - pen - advance : left + pen;
        pen += advance;
        // Hidden pieces have moved the pen already, so letters keep their places while a text is
        // revealed.
        if (CharacterOf(piece).number < _format.maxVisibleCharacters) Draw(piece, x, baseline, layout);
      }
    }
  }

  void Draw(const Piece& piece, float x, float baseline, TextLayout& layout) const {
    const RichCharacter& character = CharacterOf(piece);
    const float size = SizeOf(piece);
    TextQuad quad;
    quad.color = character.color;
    quad.character = character.number;
    quad.baseline = baseline + character.raise;
    if (piece.kind == Piece::kSprite && piece.advance > 0) {
      quad.sprite = character.sprite;
      SetCorners(quad, {x, quad.baseline + kSpriteBottom * size}, vec2(piece.advance, kSpriteHeight) * size, 0);
      layout.quads.push_back(quad);
    }

    const bool italic = _format.style == TextStyle::Italic || _format.style == TextStyle::BoldItalic;
    GlyphAtlas& atlas = GlyphAtlas::Shared();
    constexpr float kPixel = 1.0f / FontFace::kPixelsPerEm;
    for (const ShapedGlyph& glyph : piece.glyphs) {
      const GlyphAtlas::Region& place = atlas.Find(*piece.face, glyph.glyph);
      if (place.size.x > 0) {
        quad.from = place.from;
        quad.to = place.from + place.size;
        const vec2 pen = vec2(x, quad.baseline) + glyph.offset * size;
        // The corner is the picture's upper left, in pixels from the pen, so its height is taken
        // off to reach the lower edge.
        const vec2 lower = vec2(place.corner.x, place.corner.y - place.size.y) * kPixel * size;
        SetCorners(quad, pen + lower, vec2(place.size) * kPixel * size, italic ? kItalicLean : 0);
        layout.quads.push_back(quad);
      }
      x += glyph.advance * size;
    }
  }

  // The lean turns about the baseline: at 0.2, an edge 0.7 above it moves 0.14 to the right and
  // one 0.2 below it 0.04 to the left.
  static void SetCorners(TextQuad& quad, vec2 low, vec2 size, float lean) {
    const float atBottom = (low.y - quad.baseline) * lean, atTop = (low.y + size.y - quad.baseline) * lean;
    quad.corners[0] = low + vec2(atBottom, 0);
    quad.corners[1] = low + vec2(atTop, size.y);
    quad.corners[2] = low + size + vec2(atTop, 0);
    quad.corners[3] = low + vec2(size.x + atBottom, 0);
  }

  const TextFormat& _format;
  RichText _rich;
  // Has to stay declared before _main, which is chosen with it: members are set up in this order.
  bool _bold;
  const FontFace& _main;
  std::vector<Piece> _pieces;
  float _size = 1;
  float _scriptGap = 0;
};

}  // namespace

TextLayout LayOut(std::string_view text, const TextFormat& format) {
  return Setter(text, format).Set();
}

}  // namespace engine
