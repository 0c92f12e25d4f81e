#pragma once

#include "app/product_id.h"
#include "engine/container/services.h"
#include "sound/station/universal_sfx_handler.h"

namespace Sound {

class SoundManager;

using Kitchen::BurgerLayerId;
using Kitchen::ProductId;
using Kitchen::ToolId;

/// Knows what the events of one station sound like. A sound whose key says "Loop" or "loop" plays until its event is
/// stopped. Where a sound depends on what is being worked on, the station selects that before it raises the event.
class AbstractSFXPlayer : public engine::Component {
  REFLECTED(AbstractSFXPlayer)
 public:
  /// Fills the handler, once. For those who raise events before the player's first frame.
  void Init();

  const engine::Ref<UniversalSFXHandler>& SfxHandler() const { return _sfxHandler; }
  const SfxTable& SoundsDictionary() const { return _sounds; }

 protected:
  virtual void FillDictionary(SfxTable& sounds) = 0;

  // Before the first frame: a clip that begins with a sound may pass it at once on a slow device.
  void OnCreate() override { Init(); }

  /// Silent while the sound plays already.
  SfxKey UnlessPlaying(const char* key) const;
  /// The sound key that an event means now; empty for an unknown one.
  std::string KeyOf(const std::string& event) const;

  engine::Ref<UniversalSFXHandler> _sfxHandler;
  engine::Injected<SoundManager> _soundManager;

 private:
  void PlaySound(const std::string& key, const std::string& tag);
  void StopSound(const std::string& key);

  SfxTable _sounds;
  bool _isInited = false;
};

}  // namespace Sound
