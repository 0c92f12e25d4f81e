/*
 * Turns the three texts into a mailto link for the device to open.
 */
#include "app/helpers/mail.h"

#include "engine/platform/application.h"
#include "engine/platform/device.h"
#include "engine/platform/encoding.h"

namespace App {

bool OpenMailDraft(const std::string& email, const std::string& subject, const std::string& body) {
  if (engine::Application::GetPlatform() == engine::Platform::Desktop) return false;
  // Encoding keeps an & in the subject or body from starting another field.
  return engine::Device::OpenLink("mailto:" + email + "?subject=" + engine::PercentEncode(subject) +
                                  "&body=" + engine::PercentEncode(body));
}

}  // namespace App
