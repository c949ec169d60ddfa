/*
 * Builds small elements from notation below the fixture's canvas and checks what their text shows
 * and how much room it takes. Each test then changes the material, language, words or style, or
 * asks for a link, and reads the layout or the rectangle again. Since characters have fixed widths
 * here, the expected numbers can be worked out by hand.
 */
#include "Engine/Interface/Text.h"

#include "Engine/Interface/Layout.h"
#include "Engine/Text/PlacedText.h"
#include "Engine/Text/Terms.h"
#include "Tests/Engine/Interface/TestInterface.h"
#include "Tests/Engine/TestEngine.h"

namespace {

/// Without a screen, every character is half as wide as its size.
class TextTest : public testing::Test {
 protected:
  // Searches below the made element, so the text is found even if the notation's root is only a
  // container, as with Label in a LineLayout.
  Ref<Text> Add(const std::string& notation) {
    return MakeElement(notation, _canvas->Object())->GetBelow<Text>();
  }

  // Members are made in this order, so the engine is there before the canvas and outlasts it.
  TestEngine _engine;
  Ref<Canvas> _canvas = MakeCanvas();
};

TEST_F(TextTest, TakesTheColoursOfItsMaterial) {
  auto text = Add("{ rect: { width: 90, height: 60 }, Text: { literal: 'Go', color: '#FF0000' } }");
  auto colours = [&text] {
    const TextStyle& style = dynamic_cast<const PlacedText&>(text->GetLayout()).Style();
    return std::pair(style.color, style.lowerColor);
  };
  const Color red(1, 0, 0), black(0, 0, 0);
  EXPECT_EQ(colours(), std::pair(red, std::optional<Color>()));
  auto material = std::make_shared<Material>();
  material->lower = Color(0, 1, 0);
  text->SetMaterial(material);
  // The material's lower colour is multiplied with the text's own: (1, 0, 0) times (0, 1, 0) is
  // black.
  EXPECT_EQ(colours(), std::pair(red, std::optional(black)));
}

TEST_F(TextTest, FollowsTheLanguageAndTakesItsRoom) {
  Terms::AddSource("test", "en", {{"Btn_Go", "Go"}});
  Terms::AddSource("test", "de", {{"Btn_Go", "Los geht's"}});
  auto text = Add(R"({ rect: { width: 800, height: 60 }, LineLayout: {}, children: {
      Label: { text: 'Btn_Go', Text: { size: 40 } },
      Next: { LayoutElement: { preferredWidth: 10 } } } })");
  auto next = text->Object()->Parent()->Find("Next")->Get<Rectangle>();
  // Two characters of size 40 are 2 * 20 = 40 wide.
  EXPECT_EQ(text->Get<Rectangle>()->Width(), 40);
  const TextLayout* layout = &text->GetLayout();
  _engine.Step();
  EXPECT_EQ(&text->GetLayout(), layout) << "what does not change is not set anew";

  float before = next->AnchoredPosition().x;
  Terms::SetLanguage("de");
  EXPECT_EQ(text->GetText(), "Los geht's");
  // Ten characters take 200 instead of 40, so the neighbour moves on by 160 without a step in
  // between.
  EXPECT_EQ(next->AnchoredPosition().x, before + 160);
  text->SetText("<b>No</b> term");
  // Tags take no room: the seven characters of "No term" are 140 wide.
  EXPECT_EQ(text->Get<Rectangle>()->Width(), 140);
  Terms::SetLanguage("en");
  EXPECT_EQ(text->GetText(), "<b>No</b> term") << "a literal stays";
}

TEST_F(TextTest, GrowsDownwardsInAFitter) {
  auto text = Add(R"({ rect: { width: 100, height: 1 }, literal: 'four words are here',
      Text: { size: 20 }, SizeFitter: { height: true } })");
  EXPECT_EQ(text->Get<Rectangle>()->Height(), text->PreferredSize(100).y);
  // At 10 a character, "four words" just fills the width of 100 and "are here" takes the second
  // line.
  EXPECT_EQ(text->GetLayout().LineCount(), 2);
}

TEST_F(TextTest, OwnFieldsWinOverTheStyle) {
  auto own =
      Add("{ rect: 'fill', literal: 'x', style: 'body', color: '#FF0000', Text: { size: 71 } }");
  auto plain = Add("{ rect: 'fill', literal: 'x', style: 'body' }");
  EXPECT_EQ(own->FontSize(), 71);
  EXPECT_EQ(own->GetColor(), Color::Hex(0xFF0000));
  EXPECT_EQ(plain->GetColor(), Color::Hex(0x1C3F94));
  // A new style replaces only what the element does not set itself.
  own->SetStyle("title");
  plain->SetStyle("title");
  EXPECT_EQ(own->FontSize(), 71);
  EXPECT_EQ(plain->FontSize(), 100);
  EXPECT_EQ(plain->GetColor(), Color()) << "what came from the last style goes with it";
}

TEST_F(TextTest, FindsLinksWhereTheyAreSeen) {
  auto text = Add(R"({ rect: { width: 400, height: 100 }, literal: 'see <link=terms>here</link>',
      Text: { size: 40, align: 'Left' } })");
  auto linkAt = [&](float x, float y) { return text->LinkAt(text->Object()->ToWorld({x, y})); };
  // Places count from the middle, so -100 is 100 from the left edge and -160 is 40 from it, within
  // "see ".
  EXPECT_EQ(linkAt(-100, 0), "terms");  // the link lies from 80 to 160 of 400
  EXPECT_EQ(linkAt(-160, 0), "");
  // Still inside the rectangle, which reaches up to 50, but above the line of text.
  EXPECT_EQ(linkAt(-100, 45), "");
}

}  // namespace
