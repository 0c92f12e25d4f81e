#pragma once

namespace engine {

/// The game's clocks, moved on once at the start of every frame. Seconds.
class Time {
 public:
  static float Delta() { return _delta; }                  // of game time: scaled, 0 while the game stands still
  static float UnscaledDelta() { return _unscaledDelta; }  // of real time
  static double Now() { return _now; }                     // game time since the start
  static double UnscaledNow() { return _unscaledNow; }     // real time since the start
  static long Frame() { return _frame; }
  static float FixedDelta() { return 0.02f; }  // one physics step

  static float Scale() { return _scale; }
  static void SetScale(float scale) { _scale = scale < 0 ? 0 : scale; }

  /// A steady clock that goes on inside a frame; tests that drive the frames drive it too.
  static double Wall();

  /// Called by the frame.
  static void Advance(float unscaledDelta);
  static void DriveWallByFrames(bool driven) { _wallDriven = driven; }
  static void Reset();

 private:
  inline static float _delta = 0, _unscaledDelta = 0, _scale = 1;
  inline static double _now = 0, _unscaledNow = 0;
  inline static long _frame = 0;
  inline static bool _wallDriven = false;
};

}  // namespace engine
