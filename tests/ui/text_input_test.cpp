/*
 * Types into text fields through a simulated screen keyboard or real keys, and checks the stored
 * text, the text shown and the order of focus events. The fixture binds the chosen input service,
 * opens a scene with a name and an age field and writes their events into one string, which a test
 * reads and empties at once. The stored text stays as the field accepted it, while the label may
 * show it cut, converted or joined.
 */
#include "ui/input/text_input.h"

#include <gtest/gtest.h>

#include "engine/platform/input.h"
#include "tests/kit/sound_game.h"
#include "ui/input/text_input_listener.h"

namespace UI {
namespace {

using engine::ScreenKeyboard;

class TextFields : public testing::Test {
 protected:
  template <class Keyboard>
  void Open() {
    // Bound before the scene is opened, so that the fields find their input service.
    game.Engine().Services().BindInterfaces<Keyboard>();
    game.Open(R"({"objects": [
      {"name": "Name", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"},
        {"type": "engine.Text"},
        {"type": "UI.RichTextInput", "_inputField": ".", "_emptyDisplayText": "Hint", "_focusFrame": "Frame"}],
       "children": [{"name": "Hint"}, {"name": "Frame", "active": false}]},
      {"name": "Age", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"}, {"type": "engine.Text"},
        {"type": "UI.RichTextAgeInput", "_inputField": "."}]}]})");
    name = game.Get<RichTextInput>("Name");
    age = game.Get<RichTextInput>("Age");
    for (RichTextInput* field : {name, age}) {
      // A copy for each field, taken into the handlers by value because it ends with the loop's
      // round.
      const std::string which = field == name ? "name" : "age";
      field->OnFocusEnable += {field, [this, which] { notes += which + " on, "; }};
      field->OnFocusDisable += {field, [this, which] { notes += which + " off, "; }};
      field->OnTextChanged += {field, [this](const std::string& text) { notes += text + ", "; }};
    }
  }
  // Hands the notes over and leaves them empty, so a later check sees just what happened since.
  std::string Told() { return std::exchange(notes, ""); }

  SoundGame game;
  RichTextInput* name = nullptr;
  RichTextInput* age = nullptr;
  std::string notes;
};

TEST_F(TextFields, OneFieldHasTheKeyboard) {
  Open<MobileTextInput>();
  name->SimulateClick();
  ScreenKeyboard::Type("Ann");
  game.Frame();
  EXPECT_EQ(name->Text(), "Ann");
  EXPECT_FALSE(game.Find("Hint")->ActiveSelf());
  age->SimulateClick();
  // The age field keeps only the digit, and the keyboard's own text is corrected along with it.
  ScreenKeyboard::Type("a5b");
  game.Frame();
  EXPECT_EQ(ScreenKeyboard::Text(), "5");
  EXPECT_EQ(name->Text(), "Ann");
  name->SetText("Anna");  // by the game: the other field's keyboard stays as it is
  ScreenKeyboard::Type("x");
  game.Frame();
  EXPECT_EQ(ScreenKeyboard::Text(), "5");
  ScreenKeyboard::Type("\n");
  game.Frame();
  // The new field reports its focus before the old one loses it. The rejected "x" changed nothing
  // and left no note.
  EXPECT_EQ(Told(), "name on, Ann, age on, name off, 5, Anna, age off, ");

  name->SimulateClick();
  // The keyboard opens with what the field already holds, including text set by the game.
  EXPECT_EQ(ScreenKeyboard::Text(), "Anna");
  name->Owner()->SetActive(false);
  EXPECT_FALSE(ScreenKeyboard::IsOpen());
  EXPECT_EQ(Told(), "name on, name off, ");
}

TEST_F(TextFields, AnAgeHasTwoDigits) {
  Open<MobileTextInput>();
  // Letters go first, then one leading zero if more follows, then all beyond two digits: "007"
  // loses one zero and stays "07", while a lone "0" is kept.
  const char* cases[][2] = {{"a1b2c3", "12"}, {"05", "5"}, {"007", "07"}, {"0", "0"}, {"123", "12"}, {"", ""}};
  for (const auto& [typed, kept] : cases) {
    age->SetText(typed);
    EXPECT_EQ(age->Text(), kept) << typed;
  }
}

TEST_F(TextFields, OneThatListensIsFramedAndALongTextShowsItsEnd) {
  Open<MobileTextInput>();
  auto& label = *name->Get<engine::Text>();
  label.SetRectangle({6, 3});
  name->SimulateClick();
  EXPECT_TRUE(game.Find("Frame")->ActiveSelf());
  std::string text;
  // Cyrillic letters take two bytes each in UTF-8, so the number of bytes and of letters differ
  // here.
  for (int word = 0; word < 100; ++word) text += "сыр " + std::to_string(word) + " ";
  ScreenKeyboard::Type(text);
  game.Frame();
  EXPECT_EQ(name->Text(), text);
  EXPECT_LE(label.Rendered().y, 3);
  // More than half of the height must be used, so cutting off far too much fails as well.
  EXPECT_GT(label.Rendered().y, 1.5f);
  EXPECT_TRUE(text.ends_with(label.GetText()));
  ScreenKeyboard::Close();
  game.Frame();
  EXPECT_FALSE(game.Find("Frame")->ActiveSelf());
}

TEST_F(TextFields, HindiIsShownInItsOwnLetters) {
  Open<MobileTextInput>();
  game.language->LocalizationChange("hi", true);
  name->SetText("नमस्ते");
  EXPECT_EQ(name->Text(), "नमस्ते");
  // Conversion is for the label alone; the stored text must remain what was set.
  EXPECT_EQ(name->Get<engine::Text>()->GetText(), Localization::HindiConverter().Convert("नमस्ते"));
}

TEST_F(TextFields, ArabicReadsFromTheRight) {
  Open<MobileTextInput>();
  const auto firstIsAtTheRight = [this](const char* typed) {
    name->SetText(typed);
    // The quads follow the letters in order, so comparing the first with the last gives the
    // reading direction. The Latin word in the same field must turn it back.
    const auto& letters = name->Get<engine::Text>()->Layout().quads;
    return letters.front().corners[0].x > letters.back().corners[0].x;
  };
  EXPECT_TRUE(firstIsAtTheRight("برغر"));
  EXPECT_EQ(name->Text(), "برغر");
  EXPECT_NE(name->Get<engine::Text>()->GetText(), "برغر") << "its letters join";
  EXPECT_FALSE(firstIsAtTheRight("Burger"));
}

TEST_F(TextFields, RealKeysTypeCharacterByCharacter) {
  Open<EditorTextInput>();
  name->SimulateClick();
  // Backspace has to remove the whole "é", which is more than one byte. The line break ends the
  // input, so the "d" after it must leave no note.
  for (const char* key : {"a", "é", "\b", "c", "\n", "d"}) {
    engine::Input::TypeText(key);
    game.Frame();
  }
  EXPECT_EQ(Told(), "name on, a, aé, a, ac, name off, ");
}

}  // namespace
}  // namespace UI
