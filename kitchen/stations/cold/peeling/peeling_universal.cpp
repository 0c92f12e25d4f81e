/*
 * Lets a product be peeled in a fixed number of taps. PeelingUniversal loads the product, counts
 * the taps and adds sound and shake, while UniversalPeelingProduct deals its pieces into groups
 * and sets a group flying. Init has to come before Reaction, since it loads the product and makes
 * the groups. Dispose destroys the pieces, so another round needs a freshly loaded product.
 */
#include "kitchen/stations/cold/peeling/peeling_universal.h"

#include "app/helpers/list_extensions.h"
#include "app/helpers/transform_extensions.h"
#include "engine/cameras/impulse_source.h"
#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/objects/world.h"
#include "gameplays/input/base_input_item.h"
#include "kitchen/stations/cold/peeling/universal_peeling_piece.h"
#include "sound/station/universal_sfx_handler.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;

REFLECT(UniversalPeelingProduct, Component, _inputItem, _outerPeelSettings, _allPieces, _maskotWP)
REFLECT(PeelingUniversal, Component, _productParent, _table, _sfxHandler, _shakeImpulse, _shakeForce)

void UniversalPeelingProduct::Init(int reactionsCount, Ref<SceneObject> groundReference) {
  // Starts with an empty group for each tap, dropping what an earlier call dealt. The count must
  // not be negative, as the cast would turn it into a huge size.
  _piecesGroups.assign(static_cast<std::size_t>(reactionsCount), {});
  _currentReactionIndex = 0;
  for (const auto& piece : _allPieces) piece->Init(Owner()->Position(), groundReference, _outerPeelSettings);
  SplitPartsRandomly();
}

void UniversalPeelingProduct::SplitPartsRandomly() {
  Pieces outer, inner;
  for (const auto& piece : _allPieces) {
    if (dynamic_cast<OuterPeel*>(piece.Get())) {
      outer.push_back(piece);
    } else if (dynamic_cast<InnerPeel*>(piece.Get())) {
      inner.push_back(piece);
    } else {
      // Such a piece gets into no group, so no tap peels it; Dispose still destroys it.
      engine::LogWarning("[UniversalPeelingProduct] Unknown piece type: ", piece->GetType().Name());
    }
  }
  App::ListExtensions::Shuffle(outer);
  App::ListExtensions::Shuffle(inner);

  const std::size_t taps = _piecesGroups.size();
  if (outer.empty() && inner.empty()) {
    // "no parts are left to take off"
    engine::LogWarning("[UniversalPeelingProduct] Нет доступных частей для разделения");
  } else if (outer.empty() || inner.empty()) {
    Deal(outer.empty() ? inner : outer, 0, taps);
  } else if (taps < 2) {
    // "it takes two reactions at least to take Outer and Inner apart"
    engine::LogError("[UniversalPeelingProduct] Для разделения Outer/Inner нужно минимум 2 реакции");
  } else {
    // With five taps the outer pieces get 5 / 2 = 2 groups, 0 and 1, and the inner ones the other
    // 3, from 2 to 4. An odd tap goes to the inner peel.
    Deal(outer, 0, taps / 2);
    Deal(inner, taps / 2, taps - taps / 2);
  }
}

void UniversalPeelingProduct::Deal(const Pieces& pieces, std::size_t firstGroup, std::size_t groups) {
  // Without a group, i % groups would divide by zero.
  if (groups == 0) return;
  // Deals in turn, so group sizes differ by one at most: seven pieces over three groups make 3, 2
  // and 2.
  for (std::size_t i = 0; i < pieces.size(); ++i) _piecesGroups[firstGroup + i % groups].push_back(pieces[i]);
}

void UniversalPeelingProduct::Reaction(Action<> endAnimationCallback) {
  if (_currentReactionIndex >= _piecesGroups.size()) return;
  // A copy, so the loop below stays valid even if a callback leads to a new Init.
  const Pieces group = _piecesGroups[_currentReactionIndex];
  if (group.empty()) return endAnimationCallback();
  ++_currentReactionIndex;
  // The pieces' callbacks share one counter through the pointer. It holds the full number before
  // the first piece starts, so one that lands at once can't end the group early; of three pieces,
  // the third calls back.
  const auto countDown = [flying = std::make_shared<std::size_t>(group.size()), endAnimationCallback] {
    if (--*flying == 0) endAnimationCallback();
  };
  for (const auto& piece : group) piece->Execute({this, countDown});
}

void UniversalPeelingProduct::Dispose() {
  for (const auto& piece : _allPieces) {
    if (piece) engine::World::Destroy(piece->Owner());
  }
  Owner()->SetActive(false);
}

void PeelingUniversal::Init(ProductId productId, const LoadProduct& loadProductDelegate,
                            Ref<SceneObject> productParentWp) {
  _currentReactionNumber = 1;
  // The parent is posed before loading, because the product hands its own position to the pieces
  // in its Init.
  App::TransformExtensions::CopyPose(*_productParent, *productParentWp);
  _product = loadProductDelegate ? loadProductDelegate(productId, _productParent.Get()) : nullptr;
  if (_product) _product->Init(ReactionsCount, _table);
  Owner()->SetActive(true);
}

void PeelingUniversal::Reaction(Action<> endAnimationCallback) {
  // Counted as the tap begins: the fifth makes it 6, and IsCompleted() is true while the peel may
  // still be falling. The callback tells when it has landed.
  ++_currentReactionNumber;
  _sfxHandler->PlaySFX("Peel");
  _product->InputItem()->SetInputState(true);
  _product->Reaction(std::move(endAnimationCallback));
  _shakeImpulse->Generate(_shakeForce);
}

void PeelingUniversal::Dispose() {
  if (_product) _product->Dispose();
  _product = nullptr;
  Owner()->SetActive(false);
}

}  // namespace Kitchen::SceneParts::ColdProcessing
