#pragma once

#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace App {

class SavesService;

/// An object that is only there while the game runs in its stricter mode, or only while it doesn't. Looked up once,
/// when the object starts.
class UwgComplianceObject : public engine::Component {
  REFLECTED(UwgComplianceObject)
 protected:
  void OnStart() override;

 private:
  bool _enabledOn = false;
  engine::Injected<SavesService> _savesService;
};

}  // namespace App
