#include "gameplays/camera/main_camera_controller.h"

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(MainCameraController, Component)

}  // namespace Kitchen
