/*
 * Asks a question on a card above the game, one at a time, and runs the action that belongs to the
 * answer. Show creates the card, has SetUp fill it, and only then records it in `shown` and covers
 * the game's input. From there OnUpdate reads the touches and the back key meant for what lies
 * above, and lays the card out anew each frame. An answer goes through Close, which clears that
 * shared state before it runs the action.
 */
#include "engine/platform/alert.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>
#include <utility>

#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/engine.h"
#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "engine/text/arabic_shaper.h"
#include "engine/text/text.h"
#include "engine/tween/ease.h"

namespace engine {

REFLECT(Alert, Component, _width, _margin, _buttonHeight, _camera, _veil, _card, _shadow, _title, _body, _buttons)

namespace {

constexpr float kSecondsToAppear = 0.25f;

Ref<Alert> shown;

/// Questions come in the plain letters of their language, as a phone's own dialogs take them.
void SetPlainText(Text& label, const std::string& text) {
  // One answer for the whole text, so a line of other letters in it is shaped and set the same
  // way.
  const bool fromTheRight = HasRightToLeftLetters(text);
  label.SetRightToLeft(fromTheRight);
  std::string prepared;
  std::istringstream lines(text);
  for (std::string line; std::getline(lines, line);) {
    // Broken up, an address is hard to copy, and among letters set from the right its pieces would change places.
    const bool isAddress = line.find("://") != line.npos && line.find(' ') == line.npos;
    if (fromTheRight) line = ShapeArabicLine(line);
    // getline reports the end on a last line without a line break, so "a\nb" gets none added and
    // "a\n" keeps its own.
    prepared += (isAddress ? "<nobr>" + line + "</nobr>" : line) + (lines.eof() ? "" : "\n");
  }
  label.SetText(prepared);
}

}  // namespace

Alert::~Alert() {
  // Close empties `shown` first, so this concerns just an alert that is still open.
  if (shown == this) Input::SetCovered(false);  // the game ended over it
}

// False has two meanings for the caller: with another alert open neither a button's action nor
// `dismissed` runs, but when the card can't be made `dismissed` has already run.
bool Alert::Show(const std::string& title, const std::string& body, std::vector<AlertButton> buttons,
                 Action<> dismissed) {
  if (shown) return false;
  // Made by the process's container, it stays when the scene behind it changes.
  Alert* const alert = Engine::Current().Services().Instantiate<Alert>("alert/Alert");
  // `dismissed` is copied, not moved, because the failure branch below still needs it.
  const auto setUp = [&] { alert->SetUp(title, body, std::move(buttons), dismissed); };
  if (!alert || !Guarded(setUp, [&] { return alert->DebugName(); })) {
    LogError("a file in resources/alert/ is missing or broken; a grown-up wasn't asked: ", body);
    if (alert) {
      alert->Owner()->SetActive(false);
      World::Destroy(alert->Owner());
    }
    dismissed();
    return false;
  }
  // Set after SetUp has succeeded, so a half-filled card never counts as shown and OnUpdate
  // ignores it.
  shown = alert;
  Input::SetCovered(true);
  return true;
}

bool Alert::IsShown() {
  return bool(shown);
}

Rect Alert::ButtonArea(int button) {
  // _actions has one entry for each button in use, so a spare button gets an empty area too.
  if (!shown || button < 0 || button >= int(shown->_actions.size())) return {};
  const SpriteRenderer& sprite = *shown->_buttons[button];
  const vec3 half(sprite.Size() / 2.0f, 0), middle = sprite.Owner()->Position();
  const vec3 from = shown->_camera->WorldToScreen(middle - half), to = shown->_camera->WorldToScreen(middle + half);
  return {from.x, from.y, to.x - from.x, to.y - from.y};
}

// The order matters: _actions must be filled before Arrange, which counts the buttons by it, and
// the label sizes are read after Arrange has given the labels their rectangles.
void Alert::SetUp(const std::string& title, const std::string& body, std::vector<AlertButton> buttons,
                  Action<> dismissed) {
  if (buttons.size() > _buttons.size()) {
    LogWarning(DebugName(), ": has room for ", _buttons.size(), " buttons; the others of \"", title, "\" are missing");
    // Cuts from the end: of three buttons with room for two, the first two stay.
    buttons.resize(_buttons.size());
  }
  SetPlainText(*_title, title);
  SetPlainText(*_body, body);
  for (size_t i = 0; i < _buttons.size(); ++i) {
    const bool used = i < buttons.size();
    _buttons[i]->Owner()->SetActive(used);
    if (!used) continue;
    SetPlainText(Label(i), buttons[i].label);
    _actions.push_back(buttons[i].action);
  }
  _dismissed = std::move(dismissed);
  Arrange();

  // The longest label sets the size of all.
  float size = 1;
  // Labels that fit at 1 and 0.8 both end up at 0.8; none goes above 1.
  for (size_t i = 0; i < _actions.size(); ++i) size = std::min(size, Label(i).Layout().size);
  for (size_t i = 0; i < _actions.size(); ++i) Label(i).SetGreatestSize(size);
}

Text& Alert::Label(size_t button) const {
  Text* const label = _buttons[button]->Owner()->GetInChildren<Text>(true);
  if (!label) throw std::runtime_error("alert/button.json has no label");
  return *label;
}

// Runs each frame, so it follows a changed screen, the pressed button and the opening animation.
void Alert::Arrange() {
  // On a narrow screen the camera steps back until the whole card is seen.
  const float aspect = Screen::Width() / Screen::Height();
  // With a width of 8, a margin of 1 and an aspect of 0.5, this is (4 + 1) / 0.5 = 10; on a wide
  // screen the 5 holds.
  const float halfHeight = std::max(5.0f, (_width / 2 + _margin) / aspect);
  _camera->SetHalfHeight(halfHeight);
  _veil->SetSize(vec2(aspect, 1) * halfHeight * 2.0f);

  const float inner = _width - 2 * _margin;
  _title->SetRectangle({inner, 0});
  _body->SetRectangle({inner, 0});
  const float title = _title->Rendered().y, body = _body->Rendered().y;
  // The margins are one above the title, half of one below it, one between body and buttons, and
  // one at the bottom.
  const float height = title + body + _buttonHeight + _margin * 3.5f;
  float top = height / 2 - _margin;
  _title->Owner()->SetLocalPosition({0, top - title / 2, 0});
  top -= title + _margin / 2;
  _body->Owner()->SetLocalPosition({0, top - body / 2, 0});
  _card->SetSize({_width, height});
  _shadow->SetSize({_width, height});

  const int count = int(_actions.size());
  // Buttons share the row, but a single one takes at most 0.6 of it. With inner 10 and gap 1, two
  // get 4.5 each and one gets 6.
  const float gap = _margin / 2, width = std::min((inner - gap * float(count - 1)) / float(count), inner * 0.6f);
  for (int i = 0; i < count; ++i) {
    // Centres the row: two buttons stand half a step left and right of the middle, three at -1, 0
    // and 1 steps.
    const float x = (float(i) - float(count - 1) / 2) * (width + gap);
    SceneObject* const button = _buttons[i]->Owner();
    _buttons[i]->SetSize({width, _buttonHeight});
    button->SetLocalPosition({x, -height / 2 + _margin + _buttonHeight / 2, 0});
    button->SetLocalScale(vec3(i == _pressed ? 0.93f : 1.0f));
    Label(i).SetRectangle({width - _margin, _buttonHeight * 0.7f});
  }
  const float fraction = std::min(_age / kSecondsToAppear, 1.0f);
  // Grows from 0.8 to 1, and OutBack overshoots a little on the way. Scaling the card's parent
  // takes along what hangs below it.
  _card->Owner()->Parent()->SetLocalScale(vec3(0.8f + 0.2f * Eased(Ease::OutBack, fraction)));
}

int Alert::ButtonAt(vec2 point) const {
  for (int i = 0; i < int(_actions.size()); ++i) {
    if (ButtonArea(i).Contains(point)) return i;
  }
  return -1;
}

void Alert::OnUpdate() {
  if (shown != this) return;
  // Unscaled, so the card also opens while the game's time stands still.
  _age += Time::UnscaledDelta();
  for (const Touch& touch : Input::TouchesAbove()) {
    const int under = ButtonAt(touch.position);
    if (touch.phase == TouchPhase::Began) _pressed = under;
    if (touch.phase == TouchPhase::Cancelled) _pressed = -1;
    if (touch.phase != TouchPhase::Ended) continue;
    // Counts when the finger lifts from the button it went down on. Two misses are both -1 and
    // would match, hence the second test. It returns at once because Close gives up this object.
    if (std::exchange(_pressed, -1) == under && under >= 0) return Close(_actions[under]);
  }
  if (Input::BackKeyAbove()) return Close(_dismissed);
  Arrange();
}

void Alert::Close(const Action<>& answer) {
  // `answer` refers to a member of this alert, so it is copied before the owner is destroyed.
  const Action<> chosen = answer;
  shown = nullptr;
  Input::SetCovered(false);
  Owner()->SetActive(false);
  World::Destroy(Owner());
  // Comes last so that the action can open the next alert: earlier, Show would refuse, or the
  // uncovering above would undo the new alert's cover.
  chosen();
}

}  // namespace engine
