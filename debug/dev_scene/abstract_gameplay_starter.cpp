#include "debug/dev_scene/abstract_gameplay_starter.h"

#include "engine/data/codecs.h"
#include "engine/tween/tweens.h"
#include "gameplays/common/abstract_gameplay_controller.h"

namespace Debug {

REFLECT(AbstractGameplayStarter, Component, StartGameplay, BreakGameplay)

void AbstractGameplayStarter::StartGameplay(engine::Action<> completeCallback) {
  engine::Tweens::Kill(this);  // a late completion of the run before would hide this one
  _completeCallback = std::move(completeCallback);
  _ended = false;
  _start = engine::Sequence::Create()
               .AppendCallback({this, [this] { Prepare(); }})
               .AppendInterval(PauseBeforeStart())
               .AppendCallback({this,
                                [this] {
                                  Play({this, &AbstractGameplayStarter::Complete});
                                }})
               .SetTarget(this);
}

void AbstractGameplayStarter::BreakGameplay() {
  if (_ended) return;  // one more completion would come in the middle of the next mini-game
  _start.Kill();       // or a mini-game that is broken off in the pause would still start, with nothing to play with
  Gameplay().Skip();
  Complete();
}

void AbstractGameplayStarter::Play(engine::Action<> onEnd) {
  Gameplay().StartGameplay(std::move(onEnd));
}

void AbstractGameplayStarter::Complete() {
  _ended = true;
  const engine::Sequence completion = engine::Sequence::Create().SetTarget(this);
  AppendEnding(completion);
  completion.AppendCallback(_completeCallback).AppendCallback({this, [this] { TidyUp(); }});
}

}  // namespace Debug
