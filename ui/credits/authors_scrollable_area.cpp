/*
 * Turns the credits table into a column of labels and keeps it laid out. Build makes the labels
 * once, from the table's raw text; enabling the component translates them and starts the layout,
 * and so does a change of language while it is enabled. A banner that shows or closes starts only
 * the layout. RefreshLayout places the labels downwards by their rendered heights and tells the
 * scroll area how long the content and its visible part are.
 */
#include "ui/credits/authors_scrollable_area.h"

#include <algorithm>
#include <sstream>

#include "engine/data/codecs.h"
#include "localization/i_localization_controller.h"
#include "localization/objects/localization_label.h"
#include "services/ads/advertisment_controller.h"
#include "ui/credits/authors_list_holder.h"

namespace UI {

using engine::Action;
using engine::vec3;

REFLECT(AuthorsScrollableArea::Offsets, void, _categoryToPost, _postToMembers, _membersToCategory, _membersToPost)
REFLECT(AuthorsScrollableArea::Buffer, void, _labelTemplate, _root, _labels)
REFLECT(AuthorsScrollableArea, Component, _container, _authorsListHolder, _advertismentController,
        _localizationController, _scrollableArea, _upperScrollBorder, _lowerScrollBorder, _mask, _labelsParent,
        _categoryLabelBuffer, _postLabelBuffer, _membersLabelBuffer, _offsets, _endingAdditionalLabels)
REFLECT(AuthorsLabel, Component, _label, _bg, _bgDeltaSizeX)

namespace {

/// One name a line.
std::string JoinNames(const std::vector<std::string>& members) {
  std::string text;
  for (const std::string& member : members) text += text.empty() ? member : "\n" + member;
  return text;
}

bool HasTitle(const CategoryData& category) {
  const auto any = [&](const auto& fits) { return std::any_of(category.Posts.begin(), category.Posts.end(), fits); };
  return !category.CategoryName.empty() && any([](const PostData& post) { return !post.PostName.empty(); }) &&
         any([](const PostData& post) { return !post.Members.empty(); });
}

}  // namespace

void AuthorsScrollableArea::OnCreate() {
  Build();
}

void AuthorsScrollableArea::OnEnable() {
  _advertismentController->OnShowed += Action{this, &AuthorsScrollableArea::ShowedHandler};
  _advertismentController->OnClosed += Action{this, &AuthorsScrollableArea::ClosedHandler};
  _localizationController->OnLocalizationChange += Action{this, &AuthorsScrollableArea::Translate};
  // The language may have changed while nobody listened here; this call also starts the first
  // layout.
  Translate(_localizationController->CurrentLanguageCode());
}

void AuthorsScrollableArea::OnDisable() {
  _advertismentController->OnShowed -= Action{this, &AuthorsScrollableArea::ShowedHandler};
  _advertismentController->OnClosed -= Action{this, &AuthorsScrollableArea::ClosedHandler};
  _localizationController->OnLocalizationChange -= Action{this, &AuthorsScrollableArea::Translate};
}

void AuthorsScrollableArea::Translate(const std::string&) {
  for (const auto& label : _authorsList) label->Translate(*_localizationController);
  engine::Routines::Start(this, RefreshLayout());
}

void AuthorsScrollableArea::ShowedHandler(const std::string& behavior, Services::AdType type, const std::string&) {
  ClosedHandler(behavior, type);
}

void AuthorsScrollableArea::ClosedHandler(const std::string&, Services::AdType type) {
  if (type == Services::AdType::Banner) engine::Routines::Start(this, RefreshLayout());
}

void AuthorsScrollableArea::Build() {
  for (const CategoryData& category : _authorsListHolder->GetAuthorsList()) {
    if (HasTitle(category)) AddLabel(_categoryLabelBuffer, LabelType::Category, category.CategoryName);
    for (const PostData& post : category.Posts) {
      // A post needs both a name and members; otherwise neither of its labels is made.
      if (post.PostName.empty() || post.Members.empty()) continue;
      AddLabel(_postLabelBuffer, LabelType::Post, post.PostName);
      AddLabel(_membersLabelBuffer, LabelType::Members, JoinNames(post.Members));
    }
  }
}

void AuthorsScrollableArea::AddLabel(Buffer& buffer, LabelType type, const std::string& text) {
  AuthorsLabel* label = buffer.GetLabel(*_container);
  // GetLabel can give null, and Init gives false when the label has no _label to write to. Such a
  // label is destroyed, as it would otherwise stay in the scene without being in the list.
  if (!label || !label->Init(type, text)) {
    engine::LogWarning(DebugName(), ": \"", text, "\" is left out: its template lacks a UI.AuthorsLabel with a _label");
    if (label) engine::World::Destroy(label->Owner());
    return;
  }
  label->Owner()->SetParent(_labelsParent.Get());
  if (_mask) {
    for (engine::Renderer* part : label->Owner()->GetAllInChildren<engine::Renderer>(true)) part->SetMask(_mask);
  }
  _authorsList.emplace_back(label);
}

// Takes a ready label out of the list, so that none is handed out twice, and makes one from the
// template when the list is empty.
AuthorsLabel* AuthorsScrollableArea::Buffer::GetLabel(engine::Container& container) {
  if (_labels.empty()) return container.Instantiate<AuthorsLabel>(_labelTemplate.Get(), _root.Get());
  AuthorsLabel* label = _labels.front().Get();
  _labels.erase(_labels.begin());
  return label;
}

void AuthorsScrollableArea::Buffer::Rebuild(engine::Container& container, int count) {
  // A copy, because taking a child from its parent changes the list that would be walked.
  const std::vector<engine::SceneObject*> old(_root->Children().begin(), _root->Children().end());
  for (engine::SceneObject* child : old) {
    child->SetParent(nullptr);  // it is only destroyed at the end of the frame
    engine::World::Destroy(child);
  }
  _labels.clear();
  for (int i = 0; i < count; ++i) {
    if (auto* label = container.Instantiate<AuthorsLabel>(_labelTemplate.Get(), _root.Get()))
      _labels.emplace_back(label);
  }
}

float AuthorsScrollableArea::GapBetween(LabelType upper, LabelType lower) const {
  if (upper == LabelType::Category && lower == LabelType::Post) return _offsets._categoryToPost;
  if (upper == LabelType::Post && lower == LabelType::Members) return _offsets._postToMembers;
  if (upper == LabelType::Members && lower == LabelType::Post) return _offsets._membersToPost;
  // Besides Members before Category this serves any other pair, such as two posts in a row when
  // the names between them were left out.
  return _offsets._membersToCategory;
}

// Sizes are read at the end of the frame, after the texts set earlier in it. Each run starts again
// from the top, so running twice gives the same places. A first label of height 1 with a gap of
// 0.5 below it puts the next at y -1.5.
engine::Routine AuthorsScrollableArea::RefreshLayout() {
  co_await engine::Wait::EndOfFrame();
  float length = 0;
  const auto place = [&](engine::SceneObject& label) {
    label.SetLocalPosition({label.LocalPosition().x, -length, label.LocalPosition().z});
  };
  for (std::size_t i = 0; i < _authorsList.size(); ++i) {
    AuthorsLabel& label = *_authorsList[i];
    label.Refresh();
    place(*label.Owner());
    length += label.GetHeight();
    if (i + 1 < _authorsList.size()) length += GapBetween(label.LabelType(), _authorsList[i + 1]->LabelType());
  }
  if (!_endingAdditionalLabels.empty()) length += _offsets._membersToCategory;
  for (const auto& text : _endingAdditionalLabels) {
    place(*text->Owner());
    // The gap is added after the last closing line too, on top of LastElementOffset.
    length += text->Rendered().y + _offsets._postToMembers;
  }
  _scrollableArea->SetContentLength(length + LastElementOffset);
  _scrollableArea->SetVisibleLength(_upperScrollBorder->Position().y - _lowerScrollBorder->Position().y);
}

bool AuthorsLabel::Init(AuthorsScrollableArea::LabelType type, const std::string& text) {
  _labelType = type;
  _lines = text;
  if (_label) _label->SetText(text);
  return bool(_label);
}

void AuthorsLabel::Translate(const Localization::ILocalizationController& language) {
  std::vector<std::string> texts;
  // Starts from the table's lines and not from the shown text, in which the keys are already
  // replaced. Of a key and a plain name on two lines, only the key changes.
  std::istringstream lines(_lines);
  for (std::string line; std::getline(lines, line);) {
    texts.push_back(language.HasText(line) ? language.GetText(line, false) : line);
  }
  Localization::ShowComposedText(*_label, JoinNames(texts), language);
}

void AuthorsLabel::Refresh() {
  if (!_bg) return;
  // Divided by the scale, which must not be 0, so that the drawn width fits: text 6 wide with 1.5
  // added at scale 0.5 gives 15, drawn as 7.5. The height stays.
  _bg->SetSize({(_label->Rendered().x + _bgDeltaSizeX) / _bg->Owner()->LocalScale().x, _bg->Size().y});
}

}  // namespace UI
