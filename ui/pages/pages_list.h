#pragma once

#include <deque>
#include <vector>

#include "engine/container/services.h"
#include "engine/routine/routine.h"
#include "ui/pages/abstract_page.h"

namespace Services {
class IMonetizationController;
}

namespace UI::PagesList {

/// Shows the pages of a popup one after another, like slides. It begins with the last one.
class PagesList : public engine::Component {
  REFLECTED(PagesList)
 public:
  /// When the next-page button lets the child wait.
  ENUM_IN_CLASS(NextButtonDelayType, FirstStart = 1, AfterFirstStart = 2)

  engine::Event<> OnListEnd;  // the last page has arrived

  virtual void GoToStartPage();
  /// On the last page it does nothing.
  virtual void GoToNextPage();
  /// Leaves only the last page.
  void RemoveStartSlides();

  bool IsOnLastSlide() const { return _pagesQueue.empty(); }
  bool Initialized() const { return _initialized; }

 protected:
  void OnStart() override;

  // For a list that starts in another way.
  std::vector<engine::Ref<AbstractPage>> _pages;
  std::deque<engine::Ref<AbstractPage>> _pagesQueue;  // still to come

 private:
  void TakeNextPage();
  void CheckEnd();
  float NextButtonDelay() const;

  engine::Injected<App::SavesService> _savesService;
  engine::Injected<Services::IMonetizationController> _monetizationController;
  NextButtonDelayType _showNextPageButtonDelayType = NextButtonDelayType::FirstStart;
  float _showNextPageButtonDelayTime = 3;
  engine::vec3 _incomePosition{0};   // where a page comes from,
  engine::vec3 _showPosition{0};     // stands,
  engine::vec3 _outcomePosition{0};  // and goes to
  float _moveTime = 0.8f;
  engine::Ease _moveEaseType = engine::Ease::InOutSine;

  engine::Ref<AbstractPage> _currentPage;
  bool _initialized = false;
};

}  // namespace UI::PagesList
