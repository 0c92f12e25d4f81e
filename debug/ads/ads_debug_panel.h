#pragma once

#include <map>
#include <memory>
#include <vector>

#include "engine/objects/component.h"
#include "services/ads/ads_diagnostics.h"

namespace engine {
class CanvasScrollView;
class SpriteRenderer;
class Text;
}  // namespace engine

namespace Debug {

/// One placement of ads, coloured by its state: blue shown, green loaded, orange loading, red none of these.
class AdsDebugPanelZoneButton : public engine::Component {
  REFLECTED(AdsDebugPanelZoneButton)
 public:
  void Init(Services::AdType adType, std::shared_ptr<Services::IAdsZone> zone,
            Services::IMediationTestSuiteController* controller);
  Services::IAdsZone& AdsZone() const { return *_adsZone; }
  Services::AdType AdType() const { return _adType; }

 protected:
  void OnUpdate() override;

 private:
  engine::Color StateColor() const;

  engine::Ref<engine::Text> _label;
  engine::Ref<engine::SpriteRenderer> _image;

  engine::Injected<Services::IMediationTestSuiteController> _mediationTestSuiteController;
  std::shared_ptr<Services::IAdsZone> _adsZone;
  Services::AdType _adType{};
};

/// The list of placements beside the rows of the ads page. A tap loads one, the next tap shows it.
class AdsDebugPanel : public engine::Component {
  REFLECTED(AdsDebugPanel)
 public:
  /// Builds the list the first time that the mediation layer has zones.
  void Init();
  void SetState(bool shown) { Owner()->SetActive(shown); }
  void Refresh(Services::AdType adType);
  /// That network's zones, under the titles of all types.
  void Refresh(Vantor::Mediation::MediationNetwork network);
  void Click(engine::SceneObject* zoneButton);

 private:
  engine::SceneObject* AddRow(const engine::SceneObject& prefab);
  template <class Filter>
  void ShowOnly(bool titles, Filter isShown);

  engine::Optional<Services::IMediationTestSuiteController> _mediationTestSuiteController;
  engine::Ref<engine::CanvasScrollView> _scrollRect;
  engine::Ref<engine::SceneObject> _adTypeTitlePrefab, _zoneButtonPrefab;  // inactive; cloned for each row

  bool _initiated = false;
  std::map<Services::AdType, engine::Ref<engine::SceneObject>> _adTypeTitles;
  std::map<Services::AdType, std::vector<engine::Ref<AdsDebugPanelZoneButton>>> _zoneButtons;
};

}  // namespace Debug
