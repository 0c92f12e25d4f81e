#pragma once

#include <map>
#include <memory>
#include <vector>

#include "engine/core/lifetime.h"

namespace engine {

class AudioClip;

/// The device's loudspeakers, which play what the audio sources hand them. Sounds never click: what is stopped, paused
/// or taken up again in the middle fades for a blink. Without a device all calls do nothing.
class Speakers : public Tracked {
 public:
  enum class Output { Device, Memory };  // memory: tests take the sound with Render

  struct Settings {
    float volume = 1;  // 0 to 1
    float pitch = 1;   // 2 is twice as fast and an octave higher
    bool loop = false;
    friend bool operator==(const Settings&, const Settings&) = default;
  };

  explicit Speakers(Output output = Output::Device);
  ~Speakers() override;
  Speakers(const Speakers&) = delete;

  /// Those in use, or null: then the game is silent.
  static Speakers* Current();

  /// The volume of all that is heard, from 0 to 1. It holds with and without a device.
  static float Volume();
  static void SetVolume(float volume);

  /// Plays a clip from so many seconds on. Gives the number of its voice, 0 when it isn't heard.
  int Play(const AudioClip& clip, const Settings& settings, float from = 0);
  void Change(int voice, const Settings& settings);
  void Stop(int voice);
  /// Gives the voice back when the clip is over.
  void LetFinish(int voice);

  /// A clip gets ready beside the game; what plays a long one meanwhile begins a little later.
  void Prepare(const AudioClip& clip);
  void Forget(const AudioClip& clip);

  /// Called by the frame: frees voices that have ended.
  void Update();

  /// What is heard next, left and right in turns.
  std::vector<float> Render(int frames);

 private:
  struct Buffer;
  struct Voice {
    unsigned source = 0;
    int number = 0;  // 0: free
    Settings settings{-1};
    const AudioClip* waitsFor = nullptr;  // a long clip that is still being decoded
    float from = 0;
    bool finishing = false;
    double silentSince = -1;  // when it was stopped, or less than 0
  };

  void Begin(Voice& voice, const Buffer& buffer);
  void TakeDecoded();
  Voice* Find(int number);
  Voice* FreeVoice();
  void Free(Voice& voice);
  void OnPaused(bool paused);

  struct Device;
  std::unique_ptr<Device> _device;  // null: none was found
  std::vector<Voice> _voices;
  int _lastNumber = 0;
  std::map<const AudioClip*, std::unique_ptr<Buffer>> _buffers;
  std::vector<unsigned> _unwantedBuffers;  // some voice may still fade out on them
};

}  // namespace engine
