#pragma once

#include <vector>

#include "app/scenes/i_debug_panel.h"
#include "engine/container/container.h"
#include "engine/data/enumeration.h"

namespace Debug {

class AbstractDebugModule;
class DebugGameActions;
class DebugModuleView;
class PanelView;

/// The developers' panel over the game: a list of modules, the chosen one's page, and the scene's shortcuts.
class DebugPanel : public engine::Component, public engine::IInitializable, public App::IDebugPanel {
  REFLECTED(DebugPanel)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable, App::IDebugPanel>;
  ENUM_IN_CLASS(PanelOrientation, Horizontal = 0, Vertical = 1)

  void Initialize() override;

  /// On in development builds until somebody switches it. While it is off, nothing of the panel runs or is drawn.
  bool Enabled() const;
  void SetEnabled(bool enabled);

  /// Opens or closes it; the game takes no touches while it is open. It opens only while it is enabled.
  void SetState(bool open) override;
  void RegisterGameAction(const engine::Tracked* owner, const std::string& name, engine::Action<> action) override;
  void UnregisterGameAction(const engine::Tracked* owner, const std::string& name) override;

  /// The layout for the screen as it was at the start.
  PanelView& CurrentPanelView() const;
  PanelOrientation PanelOrientationValue() const;
  DebugModuleView& ModuleView() const;
  engine::Template* ModuleTemplate() const;
  /// None for a panel without layouts.
  engine::Ref<DebugGameActions> GameActions() const;

 private:
  engine::Ref<PanelView> _verticalPanel;
  engine::Ref<PanelView> _horizontalPanel;
  std::vector<engine::Ref<AbstractDebugModule>> _baseModules;
  std::vector<engine::Ref<AbstractDebugModule>> _customModules;

  engine::Ref<PanelView> _currentPanelView;
  bool _open = false;
};

}  // namespace Debug
