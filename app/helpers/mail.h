#pragma once

#include <string>

namespace App {

/// Opens a draft in the mail program of a phone. Gives whether it was handed over; elsewhere there is none.
bool OpenMailDraft(const std::string& email, const std::string& subject, const std::string& body);

}  // namespace App
