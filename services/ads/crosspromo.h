#pragma once

// What an ads module would bring for the studio's other games. None is part of the game.

namespace Services {

/// A button that leads to other games of the studio.
class ICrosspromoIconButton {
 public:
  virtual ~ICrosspromoIconButton() = default;
  /// Lets it decide whether it shows.
  virtual bool CheckForShow() = 0;
  virtual void Hide() = 0;
};

/// An ad that wants the back key for itself.
class IBackButtonListiner {
 public:
  virtual ~IBackButtonListiner() = default;
  virtual bool ActivateForBackButton() const = 0;
  virtual void BackButtonClick() = 0;
};

}  // namespace Services
