/*
 * Checks that the players at the kitchen's stations turn named events into the right sounds, and
 * that the data behind them is complete. Most tests open one station with a handler and a player,
 * send events through the handler and ask the sound manager what is playing. The last two go
 * through the player types, the game's JSON data and the sound table, to find names and clips that
 * do not exist.
 */
#include <gtest/gtest.h>

#include <regex>
#include <set>

#include "engine/data/codecs.h"
#include "engine/data/nearest_name.h"
#include "engine/sound/audio_clip.h"
#include "gameplays/drag_n_drop/drag_sfx_players.h"
#include "sound/players/cutting_players.h"
#include "sound/players/grill_players.h"
#include "sound/players/meat_players.h"
#include "sound/sound_item_pool_object.h"
#include "tests/kit/sound_game.h"

namespace Sound {
namespace {

class Stations : public testing::Test {
 protected:
  /// A station with its handler, its player and something to drag.
  template <class P>
  P* Open(const std::string& fields = "") {
    // The type's own reflected name goes into the scene, so one helper serves all the players. The
    // extra fields follow _sfxHandler in the same object and must begin with a comma.
    const std::string type = P::StaticType().Name();
    game.Open(R"({"objects": [{"name": "Station", "components": [
        {"type": "Sound.UniversalSFXHandler"}, {"type": "Gameplays.DragNDrop.DragObject"},
        {"type": ")" +
              type + R"(", "_sfxHandler": "." )" + fields + "}]}]}");
    game.Frame();
    handler = game.Get<UniversalSFXHandler>("Station");
    return game.Get<P>("Station");
  }

  SoundGame game;
  // Refers into game, so it has to be declared after it.
  SoundManager& sounds = *game.sounds;
  UniversalSFXHandler* handler = nullptr;
};

TEST_F(Stations, TheGrillSoundsLikeWhatLiesOnIt) {
  GrillingSFXPlayer* player = Open<GrillingSFXPlayer>();
  // No product is selected yet, so even a known event stays silent, just like the unknown one
  // after it.
  handler->PlaySFX(GrillingSFXPlayer::Grilling);
  handler->PlaySFX("Nothing");
  EXPECT_FALSE(sounds.IsPlayedGroup(SoundGroup::Sfx));

  player->SetSelectedProductId(ProductId::Bun);
  handler->PlaySFX(GrillingSFXPlayer::LoopedGrilling);
  EXPECT_TRUE(sounds.IsPlayed("s_Grilling.BunOnGrill_Loop"));
  // With the cutlet selected, the stop is meant for the cutlet's sound. The bun's loop must go on
  // until the bun is selected again.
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
  for (int i = 0; i < 2; ++i) handler->PlaySFX(GrillingSFXPlayer::PlayStoveLoop);
  // Each playing sound would have a pool object of its own, so a single one shows that the second
  // call added nothing.
  EXPECT_EQ(game.World().FindAll<SoundItemPoolObject>().size(), 1u);
  handler->StopSFX(GrillingSFXPlayer::StopStoveLoop);
  game.Run(0.3f);
  EXPECT_FALSE(sounds.IsPlayedGroup(SoundGroup::Sfx));
}

TEST_F(Stations, ADraggedLeafSoundsWhenTakenAndWhenLanded) {
  DividingLeafsDragSFXPlayer* player =
      Open<DividingLeafsDragSFXPlayer>(R"(, "_dragObject": ".", "_productId": "LettuceLastLeaf")");
  auto* leaf = game.Get<Gameplays::DragNDrop::DragObject>("Station");
  leaf->Press();
  EXPECT_TRUE(sounds.IsPlayed("s_BigTasty.LettuceLeafLast"));
  leaf->OnTargetPlace();
  // The landing sound comes between 0.4 and 0.55 seconds after the leaf lands. Switching the
  // player off in that time must not swallow it, though a later press stays silent.
  player->SetEnabled(false);
  game.Run(0.4f);
  EXPECT_FALSE(sounds.IsPlayed("s_BigTasty.LettuceLeafOnPlate"));
  game.Run(0.15f);
  EXPECT_TRUE(sounds.IsPlayed("s_BigTasty.LettuceLeafOnPlate"));
  // Clears what still plays, so that the check of the whole group sees nothing but the new press.
  sounds.StopAll();
  leaf->Press();
  EXPECT_FALSE(sounds.IsPlayedGroup(SoundGroup::Sfx));
}

TEST_F(Stations, GarlicIsSweptOffOnce) {
  PouringHandsSFXPlayer* player = Open<PouringHandsSFXPlayer>();
  player->SetProduct(ProductId::Garlic);
  handler->PlaySFX(PouringHandsSFXPlayer::Slide);
  EXPECT_TRUE(sounds.IsPlayed("s_BigBro.GarlicSlideHand"));
  // The onion's sound is ruled out first, because the second slide falls back to it once the
  // garlic's own has been used.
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
  // The second argument is the tag under which the sound plays; StopSound finds it by that tag
  // below.
  for (int i = 0; i < 3; ++i) handler->PlaySFX(CuttingPiecesSFXPlayer::CutUpLoop, CuttingPiecesSFXPlayer::CutUpLoop);
  EXPECT_EQ(game.World().FindAll<SoundItemPoolObject>().size(), 1u);
  sounds.StopSound(SoundKeyType::tag, CuttingPiecesSFXPlayer::CutUpLoop, 0);
  EXPECT_FALSE(sounds.IsPlayedGroup(SoundGroup::Sfx));
}

/// Every key that the players can ask for, whatever is selected, has its row and its clip. What data plays is one of
/// their events, or a row of the table: the game stays silent at a misspelt one.
TEST_F(Stations, EveryEventCanBeHeard) {
  game.Open(R"({"objects": []})");
  engine::SceneObject* station = engine::SceneObject::Create("Station");
  // Inactive, so that the components do not start on their own; the test calls Init itself.
  station->SetActive(false);
  station->Add<UniversalSFXHandler>();
  int players = 0;
  std::vector<std::string> known;
  for (const engine::Type* type : engine::Type::All()) {
    // Skips types that cannot be created, such as abstract ones, and those that are no player.
    if (!type->CanCreate() || !type->Is(AbstractSFXPlayer::StaticType())) continue;
    ++players;
    auto* player = static_cast<AbstractSFXPlayer*>(engine::Scenes::Current().Services().AddComponent(*station, *type));
    player->Init();
    // The players are added without scene data, so this complaint is expected of each.
    EXPECT_TRUE(game.log.Saw("has no _sfxHandler"));
    EXPECT_FALSE(player->SoundsDictionary().IsEmpty()) << type->Name();
    for (const SfxTable::Event& event : player->SoundsDictionary().Events()) {
      known.push_back(event.name);
      for (const std::string& key : event.key.Keys()) {
        // This one key is let through without a clip.
        const bool isExample = key == "s_Onion.Peel_0";
        EXPECT_TRUE(isExample || sounds.IsClipExists(key)) << type->Name() << ", " << event.name << ": " << key;
      }
    }
  }
  // If the search found no player type, the loop would check nothing and still pass.
  EXPECT_GT(players, 0);

  for (const SoundItem& item : SoundConfigLoader::LoadConfig()) known.push_back(item.SoundId);
  // Takes the name up to the next quote or bracket: both PlaySFX","Loop" and PlaySFX(Loop) give
  // Loop.
  const std::regex played(R"re((?:PlaySFX|StopSFX|PlaySound)(?:","|\()([^")]+))re");  // in a clip, or in an operation
  int calls = 0;
  for (const std::string& file : engine::Resources::All(".json")) {
    // The pattern allows no blanks between the call and its name, so it reads the text that ToText
    // writes and not the file as it stands. The iterators point into this string, which must
    // therefore outlive them.
    const std::string text = engine::Resources::Data(file)->Root().ToText();
    for (std::sregex_iterator call(text.begin(), text.end(), played), end; call != end; ++call, ++calls) {
      const std::string name = call->str(1);
      EXPECT_TRUE(std::ranges::count(known, name))
          << file << " plays \"" << name << "\", which is no sound" << engine::DidYouMean(name, known);
    }
  }
  // Guards the pattern itself: if the data's format changed and nothing matched, the loop would
  // pass without having looked at a name.
  EXPECT_GT(calls, 100);
}

TEST_F(Stations, EveryRowOfTheSoundTableHasItsClip) {
  std::set<std::string> keys;
  for (const SoundItem& item : SoundConfigLoader::LoadConfig()) {
    // insert reports false when the key is already in the set, which is how a doubled row is
    // found.
    EXPECT_TRUE(keys.insert(item.SoundId).second) << item.SoundId << " stands twice";
    EXPECT_TRUE(sounds.IsClipExists(item.SoundId)) << item.SoundId << ": " << item.ClipResourcesPath;
  }
  // A table that had lost rows would still pass the loop above, so these keys are asked for by
  // name.
  for (const char* key : {"m_location_music", "m_kitchen_music_1", "m_kitchen_music_2", "ui_click", "ui_popupShow",
                          "ui_popupHide", "s_Common.Intro", "s_MakeBurger.KetchupPick", "s_Fridge.TomatoPick",
                          "s_Fridge.PutCheeseCheddarOnTable", "s_BigTasty.LettuceFallIntoSink"}) {
    EXPECT_TRUE(keys.contains(key)) << key;
  }
}

}  // namespace
}  // namespace Sound
