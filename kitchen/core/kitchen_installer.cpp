/*
 * Binds the kitchen's music and sounds controller in the container, each under its own type and
 * its interfaces.
 */
#include "kitchen/core/kitchen_installer.h"

#include "engine/data/codecs.h"
#include "sound/kitchen_music.h"
#include "sound/kitchen_sounds_controller.h"

namespace Kitchen {

REFLECT(KitchenInstaller, Installer)

void KitchenInstaller::InstallBindings(engine::Container& container) {
  // Eager, so that the music exists without anything having to ask for it.
  container.BindInterfacesAndSelf<Sound::KitchenMusic>().Eager();
  container.BindInterfacesAndSelf<Sound::KitchenSoundsController>();
}

}  // namespace Kitchen
