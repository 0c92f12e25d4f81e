/*
 * Declares the display of the finished products, whose set comes from a delegate that the caller
 * passes to Show, so the component needs no knowledge of how sets are loaded.
 */
#pragma once

#include <functional>

#include "app/ids.h"
#include "engine/objects/component.h"

namespace Kitchen::SceneParts::ColdProcessing {

/// All that the child has prepared, laid out on the table.
class IColdProcessingEnding {
 public:
  using LoadSetDelegate = std::function<engine::SceneObject*(App::BurgerId, engine::SceneObject* parent)>;

  virtual ~IColdProcessingEnding() = default;
  virtual void Show(const LoadSetDelegate& loadSet, App::BurgerId burger) = 0;
  virtual void Hide() = 0;
};

class ColdProcessingEnding : public engine::Component, public IColdProcessingEnding {
  REFLECTED(ColdProcessingEnding)
 public:
  void Show(const LoadSetDelegate& loadSet, App::BurgerId burger) override;
  void Hide() override;

 private:
  // Null before the first Show and whenever no set was loaded, which Hide allows for.
  engine::Ref<engine::SceneObject> _set;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
