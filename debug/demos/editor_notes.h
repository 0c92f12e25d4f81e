#pragma once

#include <string>

#include "app/ids.h"
#include "app/product_id.h"
#include "engine/objects/component.h"

// What developers leave in scenes and settings for each other. The game reads none of it.
namespace Debug {

class ReadmeScript : public engine::Component {
  REFLECTED(ReadmeScript)
 private:
  std::string _readMe;
};

class DevComment : public engine::Component {
  REFLECTED(DevComment)
 private:
  std::string _comment;
};

/// Marks an object that is only an aid to laying a scene out: it is never seen in a running one.
class OnlyEditorElement : public engine::Component {
  REFLECTED(OnlyEditorElement)
 protected:
  void OnCreate() override { Owner()->SetActive(false); }
};

/// The burger and the product that a test scene is about.
class SceneController : public engine::Component {
  REFLECTED(SceneController)
 public:
  inline static App::BurgerId BurgerId = App::BurgerId::BaconCheeseburger;
  inline static Kitchen::ProductId ProductId{};
};

/// Switches of the developers' tools, kept between runs.
class EditorSettings {
 public:
  static bool DetermineVariantsManualPick();
  static void SetDetermineVariantsManualPick(bool manual);
};

}  // namespace Debug
