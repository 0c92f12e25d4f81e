#pragma once

#include "engine/data/enumeration.h"

namespace Services {

ENUM(VibrationImpact, Light = 0, Medium = 1, Heavy = 2)

/// How one kind of device buzzes.
class AbstractPlatformVibration {
 public:
  virtual ~AbstractPlatformVibration() = default;
  virtual void Vibrate(int vibrationTimeMilliseconds, VibrationImpact vibrationImpact) = 0;
  virtual void Stop() = 0;
};

/// A motor that runs for a time; quiet on other platforms.
class AndroidVibration : public AbstractPlatformVibration {
 public:
  void Vibrate(int vibrationTimeMilliseconds, VibrationImpact vibrationImpact) override;
  void Stop() override;
};

/// One haptic knock, which has no length and can't be stopped.
class IosVibration : public AbstractPlatformVibration {
 public:
  void Vibrate(int, VibrationImpact vibrationImpact) override;
  void Stop() override {}
};

/// Stands in for the motor on a developer's computer.
class EditorVibration : public AbstractPlatformVibration {
 public:
  void Vibrate(int, VibrationImpact) override {}
  void Stop() override {}
};

}  // namespace Services
