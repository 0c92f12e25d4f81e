/*
 * Declares the two pages of the rating popup and the buttons that drive them. A button calls its
 * page, and the page raises an event for whoever listens, so neither knows the popup. The shared
 * base gives both pages the same way of coming and going.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/drawing/sprite_renderer.h"
#include "engine/routine/routine.h"
#include "engine/text/text.h"
#include "ui/touch/abstract_button.h"

namespace UI {
class AbstactTextInputListener;
}

namespace Common::Ui::Popup::Rate {

/// A page of the popup that asks grown-ups how they like the game.
class AbstractRatePopupPage : public engine::Component {
  REFLECTED(AbstractRatePopupPage)
 public:
  // In seconds, for a whole show or hide; both split it into halves of 0.2.
  static constexpr float ShowHideTime = 0.4f;

  engine::Routine Show();
  engine::Routine Hide();

 private:
  void Fade(float alpha, float time);

  std::vector<engine::Ref<engine::SceneObject>> _scaledObjects;
  std::vector<engine::Ref<engine::SpriteRenderer>> _sprites;
  std::vector<engine::Ref<engine::Text>> _labels;
};

/// Two faces to choose from.
class RatePage : public AbstractRatePopupPage {
  REFLECTED(RatePage)
 public:
  engine::Event<bool> OnRateResult;  // whether they like it
  void RateResult(bool good) { OnRateResult(good); }
};

/// What could be better?
class FeedbackPage : public AbstractRatePopupPage {
  REFLECTED(FeedbackPage)
 public:
  // Carries the text as it stands in the input at the moment of sending.
  engine::Event<const std::string&> OnFeedbackSend;
  void SendFeedback();

 private:
  engine::Ref<UI::AbstactTextInputListener> _textInput;
};

// One class serves both faces; `_rate` tells which one this is, and the page receives true for
// Good and false for Bad.
class RatePopupSmileButton : public UI::AbstractButton {
  REFLECTED(RatePopupSmileButton)
 public:
  ENUM_IN_CLASS(Rate, Good = 0, Bad = 1)

 protected:
  void ButtonAction() override { _ratePage->RateResult(_rate == Rate::Good); }

 private:
  engine::Ref<RatePage> _ratePage;
  Rate _rate = Rate::Good;
};

// Hands over no text itself, as the page reads its own input.
class RatePopupSendButton : public UI::AbstractButton {
  REFLECTED(RatePopupSendButton)
 protected:
  void ButtonAction() override { _feedbackPage->SendFeedback(); }

 private:
  engine::Ref<FeedbackPage> _feedbackPage;
};

}  // namespace Common::Ui::Popup::Rate
