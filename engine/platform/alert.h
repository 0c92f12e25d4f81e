#pragma once

#include <string>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/math.h"
#include "engine/objects/component.h"

namespace engine {

class Camera;
class SpriteRenderer;
class Text;

struct AlertButton {
  std::string label;
  Action<> action;
};

/// A question or a warning for a grown-up, above everything else. Until it is answered nothing behind it feels a touch.
/// There is one at a time. The back key closes it without an answer; a tap beside it doesn't, since a child's hand is
/// soon there. It looks as resources/alert/Alert.json says.
class Alert : public Component {
  REFLECTED(Alert)
 public:
  static constexpr int kOrder = -1000;  // an answer is known before the game's frame

  ~Alert() override;

  /// Gives whether it is shown: not while another one is. Exactly one of the actions runs at its end, after it is gone.
  static bool Show(const std::string& title, const std::string& body, std::vector<AlertButton> buttons,
                   Action<> dismissed = {});
  static bool IsShown();

  /// Where a button is, in pixels of the screen; empty when there is none.
  static Rect ButtonArea(int button);

 protected:
  void OnUpdate() override;

 private:
  void SetUp(const std::string& title, const std::string& body, std::vector<AlertButton> buttons, Action<> dismissed);
  Text& Label(size_t button) const;
  void Arrange();
  int ButtonAt(vec2 point) const;
  void Close(const Action<>& answer);

  // Lengths are those of its camera, which shows 10 from the lower edge to the upper one.
  float _width = 11;
  float _margin = 0.7f;
  float _buttonHeight = 1.5f;

  Ref<Camera> _camera;
  Ref<SpriteRenderer> _veil;  // dims the game behind it
  Ref<SpriteRenderer> _card, _shadow;
  Ref<Text> _title, _body;
  std::vector<Ref<SpriteRenderer>> _buttons;  // as many as there can be, each with its label below it

  std::vector<Action<>> _actions;  // of the buttons shown
  Action<> _dismissed;
  float _age = 0;
  int _pressed = -1;
};

}  // namespace engine
