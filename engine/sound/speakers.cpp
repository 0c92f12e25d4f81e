/*
 * Plays clips through OpenAL, one source to a voice. Prepare starts a Buffer for a clip, Play
 * returns a voice's number, and Change, Stop and LetFinish find the voice by it. Stop and
 * LetFinish only mark a voice: Update must be called regularly to free it, to begin voices whose
 * clips have been decoded, and to delete unwanted buffers. Without a device Current is null and
 * Play returns 0.
 */
#include "engine/sound/speakers.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <future>
#include <thread>
#include <utility>

#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/platform/application.h"
#include "engine/sound/audio_clip.h"

namespace engine {
namespace {

/// More at once is only noise.
constexpr size_t kMostVoices = 48;
/// The device fades a change of volume over its next piece of sound, which is shorter than this.
constexpr double kSecondsToFade = 0.06;
/// Seconds. Shorter ones are decoded before the child could notice.
constexpr float kLongClip = 5;
constexpr int kMemoryRate = 44100;

Speakers* current = nullptr;
// Outlives any Speakers, so a volume set before there is a device is applied when one opens.
float heardVolume = 1;

template <class Function>
Function Extension(ALCdevice* device, const char* name) {
  return reinterpret_cast<Function>(alcGetProcAddress(device, name));
}

/// While it lives, nothing gets to the terminal. The sound libraries would tell of each device that they miss.
class SilentTerminal {
 public:
  // Keeps a copy of the standard error stream to restore later. The stream is diverted for the
  // whole process, so messages of other threads are lost meanwhile.
  SilentTerminal() : _terminal(dup(STDERR_FILENO)) {
    const int nowhere = open("/dev/null", O_WRONLY | O_CLOEXEC);
    dup2(nowhere, STDERR_FILENO);
    close(nowhere);
  }
  ~SilentTerminal() {
    dup2(_terminal, STDERR_FILENO);
    close(_terminal);
  }
  SilentTerminal(const SilentTerminal&) = delete;

 private:
  int _terminal;
};

template <class Future>
bool IsReady(const Future& future) {
  // A deferred future answers "deferred" here, so it does not count as ready until somebody has
  // waited for it.
  return future.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

}  // namespace

struct Speakers::Device {
  ALCdevice* device = nullptr;
  ALCcontext* context = nullptr;

  explicit Device(Output output) {
    const SilentTerminal silence;
    const ALCint memoryFormat[] = {
        ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT, ALC_FREQUENCY, kMemoryRate, 0};
    device = output == Output::Device
                 ? alcOpenDevice(nullptr)
                 : Extension<LPALCLOOPBACKOPENDEVICESOFT>(nullptr, "alcLoopbackOpenDeviceSOFT")(nullptr);
    if (device) context = alcCreateContext(device, output == Output::Device ? nullptr : memoryFormat);
  }
  ~Device() {
    // The context goes first, since a device can't be closed while it has one.
    if (context) alcDestroyContext(context);
    if (device) alcCloseDevice(device);
  }

  /// A scene prepares dozens of short clips at once: one thread works through them.
  void DecodeShortClips() {
    // Replacing a worker that still runs would block, because the future of std::async waits in
    // its destructor. New clips stay in the list until a later call.
    if (shortClips.empty() || (worker.valid() && !IsReady(worker))) return;
    worker = std::async(std::launch::async, [clips = std::exchange(shortClips, {})] {
      for (const std::shared_future<unsigned>& clip : clips) clip.wait();
    });
  }

  std::vector<std::shared_future<unsigned>> shortClips;  // deferred: whoever waits for one first decodes it
  std::future<void> worker;
};

/// A decoded clip in the device's memory; 0 while it is being decoded, and when it is broken.
struct Speakers::Buffer {
  unsigned id = 0;
  std::shared_future<unsigned> decoding;

  /// For any thread: handing a piece of music to the device takes as long as several frames.
  static unsigned Make(const AudioClip& clip) {
    // What Decode throws is kept in the future and comes out where Take gets the result.
    const AudioClip::Samples samples = clip.Decode();
    unsigned id = 0;
    alGenBuffers(1, &id);
    alBufferData(id, AL_FORMAT_STEREO16, samples.values.data(),
                 static_cast<ALsizei>(samples.values.size() * sizeof(short)), samples.rate);
    return id;
  }

  /// Waits for the decoding, if there is any.
  void Take(const AudioClip& clip) {
    // The future is emptied before its result is taken, so a broken clip is not tried again and
    // keeps id 0.
    if (decoding.valid()) Guarded([&] { id = std::exchange(decoding, {}).get(); }, [&] { return clip.DebugName(); });
  }
};

Speakers::Speakers(Output output) : _device(std::make_unique<Device>(output)) {
  if (!_device->context) {
    LogWarning("no sound device: the game plays silently");
    _device.reset();
    return;
  }
  alcMakeContextCurrent(_device->context);
  current = this;
  // Comes after current is set, as it would not reach the device otherwise.
  SetVolume(heardVolume);
  Application::Paused() += Action{this, &Speakers::OnPaused};
}

Speakers::~Speakers() {
  if (!_device) return;
  // From here on, clips that are destroyed no longer call in. Then the order matters: sources
  // before the buffers they hold, each decoding finished before its buffer is deleted, and the
  // context released before _device closes it.
  current = nullptr;
  for (const Voice& voice : _voices) alDeleteSources(1, &voice.source);
  for (const auto& [clip, buffer] : _buffers) {
    buffer->Take(*clip);
    alDeleteBuffers(1, &buffer->id);
  }
  alDeleteBuffers(static_cast<ALsizei>(_unwantedBuffers.size()), _unwantedBuffers.data());
  alcMakeContextCurrent(nullptr);
}

Speakers* Speakers::Current() {
  return current;
}

float Speakers::Volume() {
  return heardVolume;
}

void Speakers::SetVolume(float volume) {
  heardVolume = std::clamp(volume, 0.f, 1.f);
  if (current) alListenerf(AL_GAIN, heardVolume);
}

int Speakers::Play(const AudioClip& clip, const Settings& settings, float from) {
  if (!_device) return 0;
  Prepare(clip);
  Buffer& buffer = *_buffers[&clip];
  // Waits for the decoding, or does it right here when the worker has not come to it.
  if (clip.Length() <= kLongClip) buffer.Take(clip);  // a touch is answered at once
  Voice* const voice = FreeVoice();
  if (!voice) return 0;
  // Numbers count up and are not handed out again when a voice is freed, so an old number can't
  // reach the sound that now uses its source.
  voice->number = ++_lastNumber;
  voice->from = from;
  Change(voice->number, settings);
  if (buffer.decoding.valid()) {
    voice->waitsFor = &clip;
  } else {
    Begin(*voice, buffer);
  }
  return voice->number;
}

void Speakers::Begin(Voice& voice, const Buffer& buffer) {
  voice.waitsFor = nullptr;
  alSourcei(voice.source, AL_BUFFER, static_cast<ALint>(buffer.id));
  alSourcef(voice.source, AL_SEC_OFFSET, voice.from);
  if (voice.from > 0) {  // in the middle of a clip it begins silently, and the next change fades it in
    alSourcef(voice.source, AL_GAIN, 0);
    // No real volume equals -1, so the next Change sees a difference and sets the gain even when
    // the volume stayed the same.
    voice.settings.volume = -1;
  }
  alSourcePlay(voice.source);
}

void Speakers::Change(int number, const Settings& settings) {
  Voice* const voice = Find(number);
  if (!voice || voice->settings == settings) return;
  voice->settings = settings;
  // The settings are stored as given and limited only for the device, so repeating a value out of
  // range still counts as no change.
  alSourcef(voice->source, AL_GAIN, std::clamp(settings.volume, 0.f, 1.f));
  alSourcef(voice->source, AL_PITCH, std::clamp(settings.pitch, 0.01f, 8.f));
  alSourcei(voice->source, AL_LOOPING, settings.loop);
}

void Speakers::Stop(int number) {
  Voice* const voice = Find(number);
  // A second Stop must not start the fading time anew. silentSince is negative until the first.
  if (!voice || voice->silentSince >= 0) return;
  alSourcef(voice->source, AL_GAIN, 0);
  voice->silentSince = Time::Wall();
}

void Speakers::LetFinish(int number) {
  if (Voice* const voice = Find(number)) voice->finishing = true;
}

void Speakers::Prepare(const AudioClip& clip) {
  std::unique_ptr<Buffer>& buffer = _buffers[&clip];
  if (!_device || buffer) return;
  buffer = std::make_unique<Buffer>();
  const bool isLong = clip.Length() > kLongClip;
  // The task holds a reference to the clip, which must live until it is done; the clip's
  // destructor sees to that through Forget.
  buffer->decoding = std::async(isLong ? std::launch::async : std::launch::deferred, &Buffer::Make, std::cref(clip));
  if (!isLong) _device->shortClips.push_back(buffer->decoding);
}

void Speakers::Forget(const AudioClip& clip) {
  const auto found = _buffers.find(&clip);
  if (found == _buffers.end()) return;
  for (Voice& voice : _voices) {
    // Voices that already play are left alone and keep the buffer to their end.
    if (voice.waitsFor == &clip) Free(voice);
  }
  // Waits for a running decoding, which still reads the clip.
  found->second->Take(clip);
  _unwantedBuffers.push_back(found->second->id);
  _buffers.erase(found);
}

void Speakers::TakeDecoded() {
  for (const auto& [clip, buffer] : _buffers) {
    if (!buffer->decoding.valid() || !IsReady(buffer->decoding)) continue;
    buffer->Take(*clip);
    for (Voice& voice : _voices) {
      if (voice.waitsFor == clip) Begin(voice, *buffer);
    }
  }
}

void Speakers::Update() {
  if (!_device) return;
  _device->DecodeShortClips();
  TakeDecoded();
  for (Voice& voice : _voices) {
    if (voice.number == 0) continue;
    // Voices that are not finishing keep this value and are not freed for having stopped. One that
    // finishes while its clip is still being decoded has not started, which is a different state
    // from stopped, so it stays until it has been heard.
    ALint state = AL_PLAYING;
    if (voice.finishing) alGetSourcei(voice.source, AL_SOURCE_STATE, &state);
    const bool faded = voice.silentSince >= 0 && Time::Wall() - voice.silentSince > kSecondsToFade;
    if (faded || state == AL_STOPPED) Free(voice);
  }
  // Comes after the voices, because freeing one releases its buffer.
  std::erase_if(_unwantedBuffers, [](unsigned buffer) {
    // Clears an older error, so that the answer below is about this deletion alone.
    alGetError();
    alDeleteBuffers(1, &buffer);  // refused while a voice holds it
    return alGetError() == AL_NO_ERROR;
  });
}

std::vector<float> Speakers::Render(int frames) {
  // Left and right in turns, as the memory output is set up: 441 frames are 882 values, a
  // hundredth of a second. It needs Speakers that were opened for that output.
  std::vector<float> samples(frames * 2);
  Extension<LPALCRENDERSAMPLESSOFT>(_device->device, "alcRenderSamplesSOFT")(_device->device, samples.data(), frames);
  return samples;
}

Speakers::Voice* Speakers::Find(int number) {
  if (number == 0) return nullptr;
  const auto found = std::find_if(_voices.begin(), _voices.end(), [&](const Voice& v) { return v.number == number; });
  return found == _voices.end() ? nullptr : &*found;
}

Speakers::Voice* Speakers::FreeVoice() {
  const auto found = std::find_if(_voices.begin(), _voices.end(), [](const Voice& v) { return v.number == 0; });
  if (found != _voices.end()) return &*found;
  // Sources are made when needed and used again, so their number grows to the limit at most and
  // does not shrink.
  if (_voices.size() == kMostVoices) return nullptr;
  Voice& voice = _voices.emplace_back();
  alGenSources(1, &voice.source);
  alSourcei(voice.source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);  // as it was recorded, from nowhere in the room
  return &voice;
}

void Speakers::Free(Voice& voice) {
  alSourceStop(voice.source);
  // Detaching the buffer lets it be deleted. The source is kept, and the reset number 0 marks the
  // voice as free.
  alSourcei(voice.source, AL_BUFFER, 0);
  voice = {.source = voice.source};
}

void Speakers::OnPaused(bool paused) {
  // Without the extension the functions looked up below would be null.
  if (!alcIsExtensionPresent(_device->device, "ALC_SOFT_pause_device")) return;
  if (paused) {
    alListenerf(AL_GAIN, 0);
    // Holds up the caller until the fade is over, since pausing the device at once would cut it
    // off.
    std::this_thread::sleep_for(std::chrono::duration<double>(kSecondsToFade));
    Extension<LPALCDEVICEPAUSESOFT>(_device->device, "alcDevicePauseSOFT")(_device->device);
  } else {
    Extension<LPALCDEVICERESUMESOFT>(_device->device, "alcDeviceResumeSOFT")(_device->device);
    alListenerf(AL_GAIN, heardVolume);
  }
}

}  // namespace engine
