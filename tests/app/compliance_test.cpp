/*
 * Tests the strict mode that UwgComplianceController holds, and the scene objects that are shown
 * by it: "Strict" while it is on, "Usual" while it is off. Notes takes the place of the log
 * service so that messages can be compared word for word. StrictInHindi shows how a build can
 * derive the mode from the language. Services are bound before the scene is opened.
 */
#include <gtest/gtest.h>

#include "app/logging/debug_service.h"
#include "app/profile/uwg_compliance_controller.h"
#include "app/profile/uwg_compliance_object.h"
#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"
#include "tests/kit/sound_game.h"

namespace ComplianceTest {

using namespace App;

class Notes : public engine::Service, public IDebugService {
  REFLECTED(Notes)
 public:
  void Initialize() override {}
  void Dispose() override {}
  void Log(const std::string& tag, const std::string& message, const engine::Color&) override {
    // Tag and message are joined into one text, so a single comparison covers both.
    lines.push_back(tag + ": " + message);
  }
  std::vector<LogTagHolder*> GetTags() const override { return {}; }
  void SendLogs() override {}

  std::vector<std::string> lines;
};
REFLECT(Notes, Service)

/// A build in which one language asks for the stricter mode.
class StrictInHindi : public UwgComplianceController {
  REFLECTED(StrictInHindi)
 public:
  // The last test relies on this being run when the language changes, as it never calls it.
  void Refresh() override { SetValue(_language->IsHindi(), "language"); }

 private:
  engine::Injected<Localization::ILocalizationController> _language;
};
REFLECT(StrictInHindi, UwgComplianceController, _language)

constexpr const char* kScene = R"({"objects": [
    {"name": "Strict", "components": [{"type": "App.UwgComplianceObject", "_enabledOn": true}]},
    {"name": "Usual", "components": [{"type": "App.UwgComplianceObject", "_enabledOn": false}]}]})";

// No controller is bound here, and the objects then look as they do with the mode off.
TEST(Compliance, WithoutTheServiceTheGameIsNeverStrict) {
  TestGame game;
  game.Engine().Services().BindInterfacesAndSelf<SavesService>();
  game.Open(kScene);
  game.Frame();
  EXPECT_FALSE(game.Find("Strict")->ActiveInHierarchy());
  EXPECT_TRUE(game.Find("Usual")->ActiveInHierarchy());
}

TEST(Compliance, TheStrictModeIsToldAndLooksAreChosenByIt) {
  TestGame game;
  engine::Container& services = game.Engine().Services();
  services.BindTo<IDebugService, Notes>();
  services.BindInterfacesAndSelf<SavesService>();
  services.BindTo<Localization::ILocalizationController, TestLanguage>();
  services.BindInterfacesAndSelf<UwgComplianceController>();
  auto* mode = services.Resolve<UwgComplianceController>();
  int changes = 0;
  // Adding the bool counts only the notices that say true. Setting the same value twice gives 2,
  // so a repeated value is told again.
  mode->OnUwgComplianceStateChange += {mode, [&](bool active) { changes += active; }};
  mode->SetValue(true, "test");
  mode->SetValue(true, "test");
  EXPECT_EQ(changes, 2);
  const auto& lines = static_cast<Notes*>(services.Resolve<IDebugService>())->lines;
  // A vector of two equal texts: the repeated value is logged again as well.
  EXPECT_EQ(lines, std::vector<std::string>(2, "UWG_COMPLIANCE: Set value: True\nReason: test"));

  game.Open(kScene);
  // The mode that was set by hand stays on through a change of language, and objects opened after
  // it was set still follow it.
  services.Resolve<Localization::ILocalizationController>()->LocalizationChange("ru", true);
  game.Frame();
  EXPECT_TRUE(game.Find("Strict")->ActiveInHierarchy());
  EXPECT_FALSE(game.Find("Usual")->ActiveInHierarchy());
}

TEST(Compliance, ABuildMayDecideAnewWhenTheLanguageChanges) {
  SoundGame game("[]");
  engine::Container& services = game.Engine().Services();
  services.BindTo<IDebugService, Notes>();
  services.BindInterfacesAndSelf<StrictInHindi>();
  game.Open(R"({"objects": []})");
  // Nobody calls SetValue from the test, so the mode can only come from Refresh.
  game.language->LocalizationChange("hi", true);
  EXPECT_TRUE(services.Resolve<StrictInHindi>()->IsActive());
}

}  // namespace ComplianceTest
