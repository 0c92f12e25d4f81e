#pragma once

#include <string>
#include <vector>

#include "engine/container/services.h"
#include "engine/drawing/mask_area.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/template.h"
#include "engine/routine/routine.h"
#include "engine/text/text.h"
#include "engine/toolkit2d/scroll_area.h"

namespace Localization {
class ILocalizationController;
}
namespace Services {
enum class AdType : int;
class AdvertismentController;
}  // namespace Services

namespace UI {

class AuthorsLabel;
class AuthorsListHolder;

/// The list of all who made the game, in a scroll area: categories, below them what was done, below that the names.
/// Where the table has the key of a text, that text is shown.
class AuthorsScrollableArea : public engine::Component {
  REFLECTED(AuthorsScrollableArea)
 public:
  ENUM_IN_CLASS(LabelType, Category = 0, Post = 1, Members = 2)

  static constexpr float LastElementOffset = 1;  // room below the last line

  /// Gaps between a label and the next.
  struct Offsets {
    REFLECTED_RECORD(Offsets)
    float _categoryToPost = 0;
    float _postToMembers = 0;
    float _membersToCategory = 0;
    float _membersToPost = 0;
  };

  /// Labels of one kind: those that stand ready come first, then new ones are made.
  struct Buffer {
    REFLECTED_RECORD(Buffer)
    AuthorsLabel* GetLabel(engine::Container& container);
    /// Has so many new labels stand ready, in place of all that was under its root.
    void Rebuild(engine::Container& container, int count);

   private:
    engine::Ref<engine::Template> _labelTemplate;
    engine::Ref<engine::SceneObject> _root;
    std::vector<engine::Ref<AuthorsLabel>> _labels;
  };

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Build();
  void AddLabel(Buffer& buffer, LabelType type, const std::string& text);
  void Translate(const std::string& languageCode);
  engine::Routine RefreshLayout();
  float GapBetween(LabelType upper, LabelType lower) const;
  void ShowedHandler(const std::string& behavior, Services::AdType type, const std::string& tag);
  void ClosedHandler(const std::string& behavior, Services::AdType type);

  engine::Injected<engine::Container> _container;
  engine::Injected<AuthorsListHolder> _authorsListHolder;
  engine::Injected<Services::AdvertismentController> _advertismentController;
  engine::Injected<Localization::ILocalizationController> _localizationController;

  engine::Ref<engine::ScrollArea> _scrollableArea;
  engine::Ref<engine::SceneObject> _upperScrollBorder;  // of what is seen
  engine::Ref<engine::SceneObject> _lowerScrollBorder;
  engine::Ref<engine::MaskArea> _mask;  // the labels are only seen inside
  engine::Ref<engine::SceneObject> _labelsParent;
  Buffer _categoryLabelBuffer;
  Buffer _postLabelBuffer;
  Buffer _membersLabelBuffer;
  Offsets _offsets;
  std::vector<engine::Ref<engine::Text>> _endingAdditionalLabels;  // closing lines

  std::vector<engine::Ref<AuthorsLabel>> _authorsList;
};

/// One label of the list.
class AuthorsLabel : public engine::Component {
  REFLECTED(AuthorsLabel)
 public:
  /// Gives whether it can show the text.
  bool Init(AuthorsScrollableArea::LabelType type, const std::string& text);
  /// Shows each line that is a key as its text.
  void Translate(const Localization::ILocalizationController& language);
  float GetHeight() const { return _label->Rendered().y; }
  /// Makes the background as wide as the text.
  void Refresh();
  AuthorsScrollableArea::LabelType LabelType() const { return _labelType; }

 private:
  engine::Ref<engine::Text> _label;
  engine::Ref<engine::SpriteRenderer> _bg;
  float _bgDeltaSizeX = 1.5f;  // wider than the text

  AuthorsScrollableArea::LabelType _labelType = AuthorsScrollableArea::LabelType::Category;
  std::string _lines;  // as the table has them
};

}  // namespace UI
