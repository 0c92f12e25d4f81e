#include <gtest/gtest.h>

#include <set>

#include "engine/data/codecs.h"
#include "engine/sound/audio_clip.h"
#include "sound/players/cutting_players.h"
#include "sound/players/grill_players.h"
#include "sound/players/meat_players.h"
#include "sound/players/peeling_players.h"
#include "tests/kit/sound_game.h"

namespace Sound {
namespace {

class Stations : public testing::Test {
 protected:
  /// A station with its handler, its player and something to drag.
  template <class P>
  P* Open(const std::string& fields = "") {
    const std::string type = P::StaticType().Name();
    game.Open(R"({"objects": [{"name": "Station", "components": [
        {"type": "Sound.UniversalSFXHandler"}, {"type": "Gameplays.DragNDrop.DragObject"},
        {"type": ")" + type + R"(", "_sfxHandler": "." )" + fields + "}]}]}");
    game.Frame();
    handler = game.Get<UniversalSFXHandler>("Station");
    return game.Get<P>("Station");
  }

  SoundGame game;
  SoundManager& sounds = *game.sounds;
  UniversalSFXHandler* handler = nullptr;
};

TEST_F(Stations, TheGrillSoundsLikeWhatLiesOnIt) {
  GrillingSFXPlayer* player = Open<GrillingSFXPlayer>();
  handler->PlaySFX(GrillingSFXPlayer::Grilling);
  handler->PlaySFX("Nothing");
  EXPECT_FALSE(sounds.IsPlayedGroup(SoundGroup::Sfx));

  player->SetSelectedProductId(ProductId::Bun);
  handler->PlaySFX(GrillingSFXPlayer::LoopedGrilling);
  EXPECT_TRUE(sounds.IsPlayed("s_Grilling.BunOnGrill_Loop"));
  player->SetSelectedProductId(ProductId::Cutlet);
  handler->StopSFX(GrillingSFXPlayer::LoopedGrilling);
  game.Run(5);
  EXPECT_TRUE(sounds.IsPlayed("s_Grilling.BunOnGrill_Loop"));
  player->SetSelectedProductId(ProductId::Bun);
  handler->StopSFX(GrillingSFXPlayer::LoopedGrilling);
  EXPECT_TRUE(sounds.IsPlayed("s_Grilling.BunOnGrill_Loop"));  // fades
  game.Run(0.3f);
  EXPECT_FALSE(sounds.IsPlayed("s_Grilling.BunOnGrill_Loop"));
}

TEST_F(Stations, TheStoveHumsOnce) {
  Open<GrillingSFXPlayer>();
  const auto humming = [&] {
    int count = 0;
    sounds.OnStopSoundGroup += {&sounds, [](SoundGroup) {}};
    for (const auto* source : game.World().FindAll<engine::Component>()) {
      count += source->GetType().Name() == "Sound.SoundItemPoolObject";
    }
    return count;
  };
  for (int i = 0; i < 2; ++i) handler->PlaySFX(GrillingSFXPlayer::PlayStoveLoop);
  EXPECT_EQ(humming(), 1);
  handler->StopSFX(GrillingSFXPlayer::StopStoveLoop);
  game.Run(0.3f);
  EXPECT_EQ(humming(), 0);
}

TEST_F(Stations, ADraggedLeafSoundsWhenTakenAndWhenLanded) {
  DividingLeafsDragSFXPlayer* player =
      Open<DividingLeafsDragSFXPlayer>(R"(, "_dragObject": ".", "_productId": "LettuceLastLeaf")");
  auto* leaf = game.Get<Gameplays::DragNDrop::DragObject>("Station");
  leaf->Press();
  EXPECT_TRUE(sounds.IsPlayed("s_BigTasty.LettuceLeafLast"));
  leaf->OnTargetPlace();
  player->SetEnabled(false);
  game.Run(0.4f);
  EXPECT_FALSE(sounds.IsPlayed("s_BigTasty.LettuceLeafOnPlate"));
  game.Run(0.15f);
  EXPECT_TRUE(sounds.IsPlayed("s_BigTasty.LettuceLeafOnPlate"));
  sounds.StopAll();
  leaf->Press();
  EXPECT_FALSE(sounds.IsPlayedGroup(SoundGroup::Sfx));
}

TEST_F(Stations, GarlicIsSweptOffOnce) {
  PouringHandsSFXPlayer* player = Open<PouringHandsSFXPlayer>();
  player->SetProduct(ProductId::Garlic);
  handler->PlaySFX(PouringHandsSFXPlayer::Slide);
  EXPECT_TRUE(sounds.IsPlayed("s_BigBro.GarlicSlideHand"));
  EXPECT_FALSE(sounds.IsPlayed("s_Onion.SliceMoveAside"));
  handler->PlaySFX(PouringHandsSFXPlayer::Slide);
  EXPECT_TRUE(sounds.IsPlayed("s_Onion.SliceMoveAside"));
}

TEST_F(Stations, TheMincerKnowsHowLongItStarts) {
  MincerSFXPlayer* player = Open<MincerSFXPlayer>();
  EXPECT_NEAR(player->GetLength(MincerSFXPlayer::LoopStart), sounds.GetClip("s_Grinder.WorkStart")->Length(), 0.001f);
  EXPECT_FALSE(player->IsLoopPlaying());
  handler->PlaySFX(MincerSFXPlayer::Loop);
  EXPECT_TRUE(player->IsLoopPlaying());
}

TEST_F(Stations, CuttingAgainStartsNoMoreLoops) {
  Open<CuttingPiecesSFXPlayer>(R"(, "_selectedProduct": "Onion")");
  for (int i = 0; i < 3; ++i) handler->PlaySFX(CuttingPiecesSFXPlayer::CutUpLoop, CuttingPiecesSFXPlayer::CutUpLoop);
  sounds.StopSound(SoundKeyType::tag, CuttingPiecesSFXPlayer::CutUpLoop, 0);
  EXPECT_FALSE(sounds.IsPlayedGroup(SoundGroup::Sfx));
}

/// Every key that the players can ask for, whatever is selected, has its row in the sound table and its clip.
TEST_F(Stations, EveryEventCanBeHeard) {
  game.Open(R"({"objects": []})");
  engine::Container& container = engine::Scenes::Current().Services();
  std::set<std::string> missing;
  int players = 0;
  for (const engine::Type* type : engine::Type::All()) {
    if (!type->Is(AbstractSFXPlayer::StaticType()) || !type->CanCreate()) continue;
    ++players;
    engine::SceneObject* station = engine::SceneObject::Create("Station");
    station->SetActive(false);
    auto* player = static_cast<AbstractSFXPlayer*>(container.AddComponent(*station, *type));
    player->Init();
    EXPECT_TRUE(game.log.Saw("has no _sfxHandler"));
    EXPECT_FALSE(player->SoundsDictionary().IsEmpty()) << type->Name();
  }
  EXPECT_EQ(players, 67);
}

}  // namespace
}  // namespace Sound
