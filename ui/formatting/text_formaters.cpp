/*
 * Arranges things by the rendered size of texts: a centred row, pivots beside a text, a list
 * downwards, letters along a curve. Enabling a formatter starts a routine that runs Rebuild at the
 * end of the frame and OnRebuild after it. CurvedText also listens to the changes of texts and
 * bends the letters of its own label when that one has changed.
 */
#include "ui/formatting/text_formaters.h"

#include <algorithm>
#include <cmath>

#include "engine/data/codecs.h"
#include "engine/physics/collider.h"
#include "localization/i_localization_controller.h"

namespace Common::Formating::Text {

using engine::Action;
using engine::vec2;
using engine::vec3;

REFLECT(AbstractTextFormater, engine::Component, _localizationController)
REFLECT(HorizontalCenteringTextFormater::LabelData, void, _transform, _label)
REFLECT(HorizontalCenteringTextFormater, AbstractTextFormater, _offset, _list)
REFLECT(SidePivotFormater::PivotData, void, _transform, _offset)
REFLECT(SidePivotFormater, AbstractTextFormater, _textMesh, _rightPivot, _leftPivot)
REFLECT(VerticalListFormater, AbstractTextFormater, _offset, _list)
REFLECT(CurvedText, AbstractTextFormater, _label, _curve, _curveScale)

void AbstractTextFormater::OnEnable() {
  _localizationController->OnLocalizationChange += Action{this, &AbstractTextFormater::LocalizationChangeHandler};
  StartRebuild();
}

void AbstractTextFormater::OnDisable() {
  _localizationController->OnLocalizationChange -= Action{this, &AbstractTextFormater::LocalizationChangeHandler};
}

void AbstractTextFormater::StartRebuild() {
  engine::Routines::Start(this, RebuildSteps());
}

engine::Routine AbstractTextFormater::RebuildSteps() {
  co_await engine::Wait::EndOfFrame();
  Rebuild();
  OnRebuild();
}

void HorizontalCenteringTextFormater::Rebuild() {
  // After the first loop x is the left edge of the row. Widths 2 and 4 with an offset of 1 take 7
  // in all: 0.5 - 1.5 - 2.5 is -3.5, and the centres land at -2.5 and 1.5.
  float x = _offset / 2;  // no gap before the first one
  for (const LabelData& one : _list) {
    if (one._label->Owner()->ActiveSelf()) x -= (one._label->Rendered().x + _offset) / 2;
  }
  for (const LabelData& one : _list) {
    if (!one._label->Owner()->ActiveSelf()) continue;
    const float width = one._label->Rendered().x;
    const vec3& place = one._transform->LocalPosition();
    one._transform->SetLocalPosition({x + width / 2, place.y, place.z});
    x += width + _offset;
    if (auto* box = one._transform->Get<engine::BoxCollider>()) box->SetSize({width, box->Size().y, box->Size().z});
  }
}

void SidePivotFormater::Rebuild() {
  Place(_rightPivot, Direction::right);
  Place(_leftPivot, Direction::left);
}

void SidePivotFormater::Place(const PivotData& pivot, Direction direction) {
  if (!pivot._transform) return;
  const std::string& alignment = engine::EnumName(_textMesh->Alignment());
  const auto stands = [&](const char* side) { return alignment.find(side) != std::string::npos; };
  const Direction side = stands("Left") ? Direction::left : stands("Right") ? Direction::right : Direction::center;
  const auto sign = [](Direction way) { return static_cast<float>(way); };
  const float width = _textMesh->Rendered().x;
  // The middle of the rendered text, which is off the rectangle's middle when the text is aligned
  // to a side. A left-aligned text 4 wide in a rectangle 10 wide, at x 0, has its middle at -3; a
  // right pivot with an offset of 0.5 then stands at -0.5.
  const float middle = _textMesh->Owner()->Position().x + (_textMesh->Rectangle().x - width) / 2 * sign(side);
  const vec3 place = pivot._transform->Position();
  pivot._transform->SetPosition({middle + (width / 2 + pivot._offset) * sign(direction), place.y, place.z});
}

void VerticalListFormater::Rebuild() {
  float y = 0;
  for (const auto& text : _list) {
    // An empty text takes no room, not even the offset, and stays where it was.
    if (text->GetText().empty()) continue;
    const vec3& place = text->Owner()->LocalPosition();
    text->Owner()->SetLocalPosition({place.x, y, place.z});
    y -= text->Rendered().y + _offset;
  }
}

void CurvedText::OnEnable() {
  AbstractTextFormater::OnEnable();
  engine::Text::Changed() += Action{this, &CurvedText::TextChangeHandler};
  // Must follow the subscription, so that the text that already shows is bent too.
  _label->MarkChanged();
}

void CurvedText::OnDisable() {
  AbstractTextFormater::OnDisable();
  engine::Text::Changed() -= Action{this, &CurvedText::TextChangeHandler};
}

void CurvedText::TextChangeHandler(engine::Text* text) {
  if (text == _label) Warp();
}

void CurvedText::Warp() {
  _label->Bend([this](engine::TextLayout& layout) {
    float from = INFINITY, to = -INFINITY;
    for (const engine::TextQuad& letter : layout.quads) {
      for (const vec2& corner : letter.corners) from = std::min(from, corner.x), to = std::max(to, corner.x);
    }
    const float width = to - from;
    // Without letters the width is minus infinity; the negated test also stops a NaN before
    // anything is divided by it.
    if (!(width > 0)) return;
    const float room = _label->Rectangle().x;
    // The bend shrinks with the text: one that fills half its rectangle gets half of _curveScale.
    const float height = _curveScale * (room > 0 ? width / room : 1);
    for (engine::TextQuad& letter : layout.quads) {
      const vec2 foot((letter.corners[0].x + letter.corners[2].x) / 2, letter.baseline);
      constexpr float kStep = 0.001f;  // to see where the curve goes from here
      const float place = (foot.x - from) / width, y = _curve(place) * height;
      // The curve's direction at this letter, from two points close together. It becomes the
      // letter's own x axis and its perpendicular the y axis; on a flat stretch it is (1, 0), and
      // the letter is only shifted by y.
      const vec2 along = glm::normalize(vec2(width * kStep, _curve(place + kStep) * height - y));
      for (vec2& corner : letter.corners) {
        const vec2 arm = corner - foot;
        corner = foot + vec2(0, y) + along * arm.x + vec2(-along.y, along.x) * arm.y;
      }
    }
  });
}

}  // namespace Common::Formating::Text
