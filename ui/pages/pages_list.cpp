/*
 * Feeds pages from a queue to the screen, one at a time. OnStart switches them off, keeps the
 * last, queues it and shows it with a move time of zero; GoToNextPage sends the current page out
 * while the next comes in. Once the queue is empty, OnListEnd is raised.
 */
#include "ui/pages/pages_list.h"

#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"
#include "services/ads/i_monetization_controller.h"

namespace UI::PagesList {

REFLECT(PagesList, engine::Component, _savesService, _monetizationController, _pages, _showNextPageButtonDelayType,
        _showNextPageButtonDelayTime, _incomePosition, _showPosition, _outcomePosition, _moveTime, _moveEaseType,
        GoToNextPage)

void PagesList::OnStart() {
  for (const auto& page : _pages) page->Init();
  RemoveStartSlides();
  _pagesQueue.assign(_pages.begin(), _pages.end());
  // Taking the one page left empties the queue, so OnListEnd is raised inside this call, while
  // Initialized() is still false.
  GoToStartPage();
  _initialized = true;
}

void PagesList::RemoveStartSlides() {
  while (_pages.size() > 1) {
    _pages.front()->Owner()->SetActive(false);
    _pages.erase(_pages.begin());
  }
}

void PagesList::TakeNextPage() {
  _currentPage = _pagesQueue.front();
  _pagesQueue.pop_front();
}

void PagesList::GoToStartPage() {
  if (_pagesQueue.empty()) return;
  TakeNextPage();
  _currentPage->Show(_showPosition, 0, _moveEaseType, NextButtonDelay(), {});
  CheckEnd();
}

void PagesList::GoToNextPage() {
  if (_pagesQueue.empty()) return;
  if (_currentPage) _currentPage->Hide(_outcomePosition, _moveTime, _moveEaseType, {});
  TakeNextPage();
  // Put at the entry point first, since the move starts from where the page lies.
  _currentPage->SetPosition(_incomePosition);
  _currentPage->Show(_showPosition, _moveTime, _moveEaseType, NextButtonDelay(), {this, &PagesList::CheckEnd});
}

void PagesList::CheckEnd() {
  if (_pagesQueue.empty()) OnListEnd();
}

float PagesList::NextButtonDelay() const {
  if (_monetizationController->TeacherApproved() || _savesService->UserInfo().UwgCompliance()) return 0;
  // The type is read as bits: the default 1 & 1 is not zero and gives 3 seconds.
  const int type = static_cast<int>(_showNextPageButtonDelayType);
  return type & static_cast<int>(NextButtonDelayType::FirstStart) ? _showNextPageButtonDelayTime : 0;
}

}  // namespace UI::PagesList
