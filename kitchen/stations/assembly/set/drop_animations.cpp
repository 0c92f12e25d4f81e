/*
 * Builds the tween sequences by which a product puts its share onto the burger and leaves the
 * picture. A layer hops onto the tower, a bottle draws its sauce along a line, or a hand takes a
 * spoon and spreads with it. Each PlayAnimation first looks for the pieces it needs; if they are
 * missing, it disposes of the product and calls the end callback at once, so the caller is not
 * left waiting. AwayAnimation is the common exit, which the bottle replaces with its own.
 */
#include "kitchen/stations/assembly/set/drop_animations.h"

#include "engine/drawing/sprite_renderer.h"
#include "engine/tween/sequence.h"
#include "kitchen/stations/assembly/burger/burger_layer.h"
#include "kitchen/stations/assembly/burger/sauces_holder.h"
#include "kitchen/stations/assembly/sauce/sauce_animations.h"
#include "kitchen/stations/assembly/set/product.h"
#include "kitchen/stations/assembly/spoon/spoons.h"
#include "kitchen/stations/phases/building_burger_holder.h"

namespace Kitchen::SceneParts::BuildingBurger {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Sequence;
using engine::Tween;
using engine::vec3;

REFLECT(AbstractProductDropAnimation, DataObject)
REFLECT(ProductDropAnimation, AbstractProductDropAnimation)
REFLECT(SauceBottleDropAnimation, AbstractProductDropAnimation, _line)
REFLECT(SauceSmearingAnimation, AbstractProductDropAnimation, _holder, _spoonDragItem)

namespace {

constexpr float kDrawingTime = 0.7f;  // seconds in which a bottle draws its line: the eye can follow it

/// What flies out of the picture leaves no lone shadow behind.
Tween FadeShadow(SceneObject* product, float seconds) {
  const auto fade = [product](float share) {
    for (engine::Renderer* renderer : product->GetAllInChildren<engine::Renderer>()) renderer->SetShadow(share);
  };
  // Starts from a fixed 1, whatever shadow the renderers had, and collects the children again at
  // each step, so those hung on meanwhile fade too.
  return Tween::Value(
      product, [] { return 1.0f; }, fade, 0, seconds);
}

/// Moves the pen, with the bottle that hangs on it, along the line as evenly as the sauce appears there.
Tween Draw(SceneObject* pen, const std::vector<vec3>& line) {
  const auto move = [pen](const vec3& to) { pen->SetLocalPosition(to); };
  // Takes kDrawingTime, the same time that RefreshSpots is given, or the bottle would run ahead of
  // its sauce or lag behind it. The points are in the space of the pen's parent.
  return Tween::Follow(
             pen, [pen] { return pen->LocalPosition(); }, move, {line}, kDrawingTime)
      .SetEase(engine::Ease::Linear);
}

}  // namespace

Tween AbstractProductDropAnimation::AwayAnimation(SceneObject* product, Action<> callback) {
  // A plate at x = -2 lies left of -1.626 and gets -1: it rises by 0.4 in 0.4 s, then moves 1 to
  // the left in 0.6 s while tilting to -15 degrees. One exactly on the centre goes right.
  const float direction = product->Position().x < BuildingBurgerZoneCenterX ? -1 : 1;
  return Sequence::Create()
      .Append(Tween::MoveY(product, AwayOffsetY, 0.4f).SetRelative())
      .Join(FadeShadow(product, 0.15f))
      .Append(Tween::MoveX(product, direction * AwayOffsetX, 0.6f).SetRelative())
      .Join(Tween::Rotate(product, vec3(0, 0, direction * AwayAngleZ), 0.1f))
      .OnComplete(std::move(callback));
}

void ProductDropAnimation::PlayAnimation(Ref<IBurger> burger, Ref<Product> product, Ref<BurgerLayer> layer,
                                         Action<> sfxCallback, Action<> endAnimationCallback) {
  // The layer that hops is the burger's own one for this product's id; the layer passed in is only
  // hung under the burger's root.
  const Ref<BurgerLayer> own = burger->GetBurgerLayer(product->BurgerLayerId());
  if (!own) {
    product->Dispose();
    return endAnimationCallback();
  }
  if (layer) layer->Owner()->SetParent(burger->BurgerRoot());
  // A fixed point, read before the hop: the tower needs a completed layer by now, and the hop does
  // not follow a burger that moves afterwards.
  const vec3 top = burger->GetLastCompletedBurgerLayer()->TopWp()->Position();
  // The hop takes 0.2 s, then come the sound and the placing, then the plate's exit of 0.4 + 0.6
  // s, so the end callback fires after about 1.2 s.
  Sequence::Create()
      .Append(Tween::Jump(own->Owner(), top, 0.1f, 1, CloserTime))
      .AppendCallback(std::move(sfxCallback))
      .AppendCallback({this, [burger, own] { burger->PlaceLayer(own.Get()); }})
      .Append(AwayAnimation(product->Root(), {product.Get(), &Product::Dispose}))
      .OnComplete(std::move(endAnimationCallback));
}

void SauceBottleDropAnimation::PlayAnimation(Ref<IBurger> burger, Ref<Product> product, Ref<BurgerLayer> layer,
                                             Action<> sfxCallback, Action<> endAnimationCallback) {
  const Ref<SauceAnimations> stream =
      product->ComponentsHolder().GetData<SauceAnimations>(SauceAnimations::SaucesAnimationId);
  // The layer is used without a check here, so a bottle must be given one. It supplies the marks,
  // the squeeze waypoint and the pen, while the stream comes from the product.
  const Ref<SaucesHolder> marks = layer->ComponentsHolder().GetData<SaucesHolder>(SaucesHolder::MixedSauces);
  const Ref<SceneObject> squeezeWp = layer->ComponentsHolder().GetData<SceneObject>("SauceSqueezeWp");
  const Ref<SceneObject> pen = layer->ComponentsHolder().GetData<SceneObject>("SaucePen");
  if (!stream || !marks || !squeezeWp || !pen) {
    engine::LogWarning(product->DebugName(), " can't be squeezed onto ", layer->DebugName());
    product->Dispose();
    return endAnimationCallback();
  }
  pen->SetLocalPosition(_line.empty() ? vec3(0) : _line.front());  // before the bottle hangs on it, or that would leap
  const Ref<SceneObject> bottle = product->LayerRoot();
  bottle->SetParent(squeezeWp.Get());
  const Ref<engine::SpriteRenderer> spots = marks->CreateSpots(product->ProductId());
  // The outer lambda captures by reference and is used only within this method. The Action it
  // returns holds its own copy of product, because it fires after the method has returned.
  const auto trigger = [&](engine::AnimatorParameter name) {
    return Action<>{this, [product, name] { product->Animator()->SetTrigger(name); }};
  };
  const SplineNodes nodes = burger->GetSauceSplineNodes(SauceAnimations::SqueezeSplineNodes);

  const Sequence show = Sequence::Create();
  show.AppendCallback(trigger(SauceAnimations::AnimationTriggerOpen))
      .AppendInterval(0.2f)
      .Append(Tween::MoveLocal(bottle, -stream->BottleTopWp()->LocalPosition(), 0.4f))
      .Join(Tween::RotateLocal(bottle, vec3(0), 0.4f))
      .AppendCallback({this, [stream, nodes] { stream->Prepare(nodes); }})
      .AppendInterval(0.1f);
  // With AnimationCount at 1 this runs once and passes 1 to RefreshSpots. The sound callback is
  // copied, not moved, so that further passes would still have it.
  for (int squeezes = 1; squeezes <= AnimationCount; ++squeezes) {
    show.AppendCallback(sfxCallback)
        .AppendCallback(trigger(SauceAnimations::AnimationTriggerCompressed))
        .AppendCallback({this, [stream] { stream->Squeeze(kDrawingTime - 0.1f); }})
        .AppendInterval(0.1f)
        .AppendCallback({this, [marks, spots, squeezes] { marks->RefreshSpots(spots, float(squeezes), kDrawingTime); }})
        .Append(Draw(pen.Get(), _line))
        .AppendCallback(trigger(SauceAnimations::AnimationTriggerUncompressed));
  }
  // The bottle was hung under the layer's waypoint, so hiding the product no longer hides it and
  // it is switched off separately. The pen goes back to zero for whichever bottle comes next.
  const auto end = [product, bottle, pen, endAnimationCallback] {
    product->Dispose();
    bottle->SetActive(false);
    pen->SetLocalPosition(vec3(0));
    endAnimationCallback();
  };
  // The sauce is set once the drawing is over and before the bottle leaves. The exit gets an empty
  // callback, since end does the clearing up.
  show.AppendCallback({this, [marks, product] { marks->SetSauce(product->ProductId()); }})
      .Append(AwayAnimation(bottle.Get(), {}))
      .Join(Tween::MoveLocal(pen, vec3(0, 0.04f, 0), 0.4f))  // the bottle crouches, but not into the sauce
      .OnComplete({this, end});
}

Tween SauceBottleDropAnimation::AwayAnimation(SceneObject* product, Action<> callback) {
  // InBack dips a little before it rises. The shadow fades from 0.15 s to 0.45 s, so it is gone
  // before the rise ends at 0.5 s.
  return Sequence::Create()
      .Append(Tween::MoveY(product, 0.5f, 0.5f).SetRelative().SetEase(engine::Ease::InBack))
      .Insert(0.15f, FadeShadow(product, 0.3f))
      .OnComplete(std::move(callback));
}

void SauceSmearingAnimation::PlayAnimation(Ref<IBurger> burger, Ref<Product> product, Ref<BurgerLayer> layer,
                                           [[maybe_unused]] Action<> sfxCallback, Action<> endAnimationCallback) {
  Ref<AddSpoonSauceHolder> onBun;
  // On the top bun the layer passed in is the bun itself, so it is swapped for the coat that the
  // bun's holder keeps for this product. Elsewhere the layer is the sauce, and it is placed in the
  // tower right away. onBun remembers the case for spread.
  if (layer && layer->LayerId() == BurgerLayerId::BunTop) {
    onBun = layer->ComponentsHolder().GetData<AddSpoonSauceHolder>(AddSpoonSauceHolder::Key);
    layer = onBun ? onBun->GetSauce(product->ProductId()) : nullptr;
  } else {
    burger->PlaceLayer(layer.Get());
  }
  // Reached with null when the bun has no spoon sauce holder, or its holder has no coat for this
  // product.
  if (!layer) {
    product->Dispose();
    return endAnimationCallback();
  }
  const Ref<IAddSauceSpoon> hand = _holder->AddSauceSpoon();
  hand->SetAddingRootWp(layer->Owner());
  hand->PrepareSauce(layer.Get(), true);
  hand->PrepareForSetSauceAnimation();

  // The hand takes the spoon where that stands in the bowl, and lifts it over the rim.
  SceneObject* grip = hand->Spoon();
  // The grip's own pose is saved before the grip moves to the bowl, because it is the goal of the
  // flight back.
  const vec3 overBurger = grip->Position();
  const engine::quat level = grip->Rotation();
  grip->SetPosition(_spoonDragItem->Position());
  grip->SetRotation(_spoonDragItem->Rotation());
  // Hung on only after the grip has taken over the spoon's position and rotation, so that the two
  // line up when the flight begins.
  _spoonDragItem->SetParent(grip);

  const auto spread = [this, burger, product, layer, onBun, hand, endAnimationCallback] {
    // The coat is set through the bun's holder; a sauce layer of its own is hung under the
    // burger's root instead.
    onBun ? onBun->SetSauce(layer.Get()) : layer->Owner()->SetParent(burger->BurgerRoot());
    // Called before the bowl's exit starts, so the caller does not wait for the bowl to leave.
    endAnimationCallback();
    hand->Dispose();
    AwayAnimation(product->Root(), {});
  };
  const auto inHand = [this, hand, spread] {
    _spoonDragItem->SetActive(false);
    hand->PlaySetSauceAnimation({this, spread});
  };
  // The wait of 0.3 s and the flight of 0.45 s, during which the grip also turns back to its saved
  // rotation, put the start of the spreading at about 0.75 s.
  Sequence::Create()
      .AppendInterval(HandTime)
      .Append(Tween::Jump(grip, overBurger, 0.08f, 1, 0.45f).SetEase(engine::Ease::InOutSine))
      .Join(Tween::Rotate(grip, level, 0.45f).SetEase(engine::Ease::InOutSine))
      .OnComplete({this, inHand});
}

}  // namespace Kitchen::SceneParts::BuildingBurger
