/*
 * Compares each new line with the one in _currentVoice and then drops it, queues it or lets it cut
 * in. When a sound ends, PlayNext moves the front of _voicesQueue into _currentVoice. Callbacks
 * may ask for new lines, so the state is changed before they run and _currentVoice is looked at
 * again after them.
 */
#include "sound/voice_manager.h"

#include "app/loading/level_changer.h"
#include "engine/data/codecs.h"
#include "sound/sound_manager.h"

namespace Sound {

using engine::Action;

REFLECT(VoiceManager, Service, _levelChanger, _soundManager)

void VoiceManager::Initialize() {
  _levelChanger->OnStartLoad += Action{this, &VoiceManager::OnStartLoad};
}
void VoiceManager::Dispose() {
  _levelChanger->OnStartLoad -= Action{this, &VoiceManager::OnStartLoad};
}
void VoiceManager::OnStartLoad(App::LevelId) {
  StopCurrentVoice();
}

void VoiceManager::PlayPopupVoice(const std::string& key, const std::string& tag, Action<> callback) {
  PlayVoice(key, tag, std::move(callback), 20);
}
void VoiceManager::PlayTutorialVoice(const std::string& key, const std::string& tag, Action<> callback) {
  PlayVoice(key, tag, std::move(callback), 10);
}
void VoiceManager::PlayRightWrongVoice(const std::string& key, const std::string& tag, Action<> callback) {
  PlayVoice(key, tag, std::move(callback), -10);
}

void VoiceManager::PlayVoice(const std::string& key, const std::string& tag, Action<> callback, int priority) {
  if (!_soundManager->IsClipExists(key)) return callback();
  // While a tutorial line (10) plays, a line of priority -10 is skipped here, and a popup line
  // (20) goes on to cut in.
  if (_currentVoice && priority < _currentVoice->Priority) return callback();
  if (_currentVoice && priority == _currentVoice->Priority) {
    if (key != _currentVoice->Key) _voicesQueue.push_back({key, tag, std::move(callback), priority});
    return;
  }
  if (_currentVoice) {
    // The queue has to go first, or StopCurrentVoice would start the next waiting line.
    ClearQueue(true);
    StopCurrentVoice();
  }
  _voicesQueue.push_front({key, tag, std::move(callback), priority});
  if (!_currentVoice) PlayNext();  // else a callback has just started another line: that one is heard first
}

void VoiceManager::PlayNext() {
  _currentVoice.reset();
  if (_voicesQueue.empty()) return;
  _currentVoice = std::move(_voicesQueue.front());
  _voicesQueue.pop_front();
  // The callback is copied, because PlayNext replaces _currentVoice. It runs after PlayNext, so a
  // line that it asks for is measured against the one that has just started.
  _soundManager->PlayVoice(_currentVoice->Key, _currentVoice->Tag, {this, [this, callback = _currentVoice->Callback] {
                                                                      PlayNext();
                                                                      callback();
                                                                    }});
}

void VoiceManager::StopCurrentVoice() {
  if (!_currentVoice) return;
  // Emptied before the callback, which may then start a line at once.
  const Voice voice = *std::exchange(_currentVoice, std::nullopt);
  _soundManager->StopSound(SoundKeyType::key, voice.Key, 0);
  voice.Callback();
  if (!_currentVoice) PlayNext();
}

void VoiceManager::StopCurrentVoiceAndQueue(bool withCallbacks) {
  if (!_currentVoice) return;
  ClearQueue(withCallbacks);
  StopCurrentVoice();
}

void VoiceManager::ClearQueue(bool withCallbacks) {
  const std::deque<Voice> cleared = std::exchange(_voicesQueue, {});  // a callback may ask for new lines
  if (!withCallbacks) return;
  for (const Voice& voice : cleared) voice.Callback();
}

}  // namespace Sound
