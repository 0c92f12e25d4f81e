#pragma once

#include "engine/core/event.h"

namespace Services {

/// Whether a grown-up agreed to ads that follow what the child does.
class IAskForConsent {
 public:
  virtual ~IAskForConsent() = default;

  engine::Event<bool> OnConsentAnswer;

  virtual bool ConsentExists() const = 0;
  virtual bool ConsentResult() const = 0;
  virtual void SetConsentResult(bool agreed) = 0;
  virtual void ClearValues() = 0;
};

}  // namespace Services
