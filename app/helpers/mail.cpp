#include "app/helpers/mail.h"

#include <cctype>
#include <string_view>

#include "engine/platform/application.h"
#include "engine/platform/device.h"

namespace App {

/// Any text as one value of an address.
static std::string Escaped(std::string_view text) {
  static constexpr const char* kDigits = "0123456789ABCDEF";
  std::string escaped;
  for (const unsigned char c : text) {
    if (c < 128 && (std::isalnum(c) || std::string_view("-._~").find(static_cast<char>(c)) != std::string::npos)) {
      escaped += static_cast<char>(c);
    } else {
      escaped += {'%', kDigits[c >> 4], kDigits[c & 15]};
    }
  }
  return escaped;
}

bool OpenMailDraft(const std::string& email, const std::string& subject, const std::string& body) {
  if (engine::Application::GetPlatform() == engine::Platform::Desktop) return false;
  return engine::Device::OpenLink("mailto:" + email + "?subject=" + Escaped(subject) + "&body=" + Escaped(body));
}

}  // namespace App
