/*
 * Runs one round of washing: the faucet glides to the product, product and input are then set up,
 * and OnLateUpdate checks the progress that cleaned dirt has reported. Once enough is clean,
 * washing stops and the faucet glides home, and the end of that move calls EndGameplay. _ready and
 * _completed bound the span in which washing counts. EndGameplayInner reads them to catch up on
 * the steps that a skipped round missed.
 */
#include "gameplays/washing/washing_gameplay_controller.h"

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "gameplays/washing/washing_faucet_controller.h"
#include "gameplays/washing/washing_input.h"
#include "gameplays/washing/washing_product.h"

namespace Gameplays::Washing {

using engine::Ease;
using engine::Tween;
using engine::vec3;

REFLECT(WashingGameplayController, AbstractGameplayController, _sceneCameras, _input, _faucetController, _faucetRoot,
        _faucetWp, _clickProgress)

void WashingGameplayController::Init(engine::SceneObject* cleanedDirtWp, WashingProduct* product,
                                     engine::Action<> onCompletedCallback) {
  _progress = 0;
  _ready = _completed = false;
  _cleanedDirtWp = cleanedDirtWp;
  _product = product;
  _onCompletedCallback = std::move(onCompletedCallback);

  const engine::Ref<engine::SceneObject> start = _product->GetFaucetStartWp();
  _faucetRoot->SetParent(_product->GetFaucetParent().Get());
  _faucetMove.Kill();
  _faucetMove = engine::Sequence::Create()
                    .Append(Tween::Move(_faucetRoot, start->Position(), 0.5f).SetEase(Ease::InOutQuad))
                    .Join(Tween::Rotate(_faucetRoot, start->Rotation(), 0.5f).SetEase(Ease::InOutQuad))
                    .OnComplete({this, &WashingGameplayController::InitGame});
  _product->OnDirtWashed += {this, &WashingGameplayController::OnDirtWashed};
}

void WashingGameplayController::InitGame() {
  const engine::Ref<engine::Camera> camera = _sceneCameras->MainCamera().Camera();
  _product->Init(_cleanedDirtWp.Get(), _clickProgress);
  _faucetController->Init(camera);
  _input->Init(camera, _faucetController.Get());
  _product->OnProductClick += {_faucetController.Get(), &WashingFaucetController::SetForcedOn};
  // A product without dirt gives 1 here, so the next late update ends the round without a touch.
  _progress = _product->WashingProgress();
  _ready = true;
  // Runs a copy, so that a callback which starts Init again can replace the member without
  // destroying the function being executed.
  const engine::Action<> callback = _onCompletedCallback;
  callback();
}

void WashingGameplayController::OnLateUpdate() {
  constexpr float kCleanEnough = 0.7f;
  if (!IsWashing()) return;
  const bool clean = _progress >= 1 - 1e-6f;
  // With 20 pieces, 5 left give 0.75, which ends the round once no finger is down; 8 left give
  // 0.6, and play goes on. At 1 it ends even under a finger.
  if (!clean && (_progress < kCleanEnough || _input->InputActive())) return;
  StopWashing();
  ReturnFaucet();
}

void WashingGameplayController::StopWashing() {
  _completed = true;
  _input->EndGameplay();
  if (_product) {
    // Unsubscribes before the product's EndGameplay, so the dirt taken off there no longer changes
    // the progress here.
    _product->OnDirtWashed -= {this, &WashingGameplayController::OnDirtWashed};
    _product->OnProductClick -= {_faucetController.Get(), &WashingFaucetController::SetForcedOn};
    _product->EndGameplay();
  }
  _faucetController->FinishGameplay();
  Dispose(true);
}

void WashingGameplayController::ReturnFaucet() {
  _faucetRoot->SetParent(_faucetWp.Get());
  _faucetMove = engine::Sequence::Create()
                    .AppendInterval(0.5f)
                    .Append(Tween::MoveLocal(_faucetRoot, vec3(0), 1).SetEase(Ease::InOutQuad))
                    .Join(Tween::RotateLocal(_faucetRoot, vec3(0), 0.5f).SetEase(Ease::InOutQuad))
                    .OnComplete({this, [this] { EndGameplay(); }});
}

/// A skipped game leaves everything as a played one does.
void WashingGameplayController::EndGameplayInner() {
  _faucetMove.Kill();
  // Skipped before the faucet arrived: the product's list of remaining pieces is filled by its
  // Init, and without it EndGameplay would find nothing to take off.
  if (!_ready && _product) _product->Init(_cleanedDirtWp.Get(), _clickProgress);
  if (!_completed) StopWashing();
  _faucetRoot->SetParent(_faucetWp.Get());
  _faucetRoot->SetLocalPosition(vec3(0));
  _faucetRoot->SetLocalEulerAngles(vec3(0));
}

void WashingGameplayController::Dispose(bool) {
  if (_product) _product->Dispose();
}

}  // namespace Gameplays::Washing
