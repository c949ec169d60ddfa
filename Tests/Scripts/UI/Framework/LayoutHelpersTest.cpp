#include "Scripts/UI/Framework/LayoutHelpers.h"

#include <gmock/gmock.h>

#include "Engine/App/Device.h"
#include "Tests/Engine/Interface/TestInterface.h"
#include "Tests/Scripts/UI/TestInterfaceRoot.h"

namespace {

class LayoutHelpersTest : public testing::Test {
 protected:
  Ref<SceneObject> Add(const std::string& notation) {
    return MakeElement(notation, game.canvas->GetPopupTransform(true));
  }

  TestInterfaceRoot game;
};

TEST_F(LayoutHelpersTest, SettersFollowTheScreen) {
  Ref<SceneObject> shop = Add(R"({ rect: 'fill',
    ComponentSetterController: { componentSetters: [
      { Setter: 'RectTransformSetter', Targets: ['Goods'], CompareOp: 'LessEqual',
        CompareToRatio: 'ThreeByFour', Data: { rect: { bottom: 0, height: 500 } } },
      { Setter: 'RectTransformSetter', Targets: ['Goods'], CompareOp: 'Greater',
        CompareToRatio: 'ThreeByFour', Data: { rect: { right: 0, width: 700 }, scale: 0.5 } },
      { Setter: 'GridLayoutSetter', Targets: ['Goods'], Data: { columns: 3 } },
      { Setter: 'SceneObjectsSetter', Targets: ['Goods/Keeper'], CompareOp: 'Greater',
        CompareToRatio: 'ThreeByFour', Data: { active: false } } ],
      notchedComponentSetters: [
      { Setter: 'CanvasGroupSetter', Targets: ['Goods'], Data: { alpha: 0.5 } } ] },
    children: { Goods: { rect: 'fill', GridLayout: {}, CanvasGroup: {}, children: { Keeper: {} } } } })");
  Ref<Rectangle> goods = shop->Find("Goods")->Get<Rectangle>();
  EXPECT_EQ(goods->Size(), Vector2(1080, 500));

  Device::TurnScreen();
  game.Step();
  EXPECT_FLOAT_EQ(goods->Width(), 700);
  EXPECT_FLOAT_EQ(goods->Height(), shop->Get<Rectangle>()->Height());
  EXPECT_EQ(goods->Object()->LocalScale(), Vector3(0.5f, 0.5f, 0.5f));
  EXPECT_FALSE(shop->Find("Goods/Keeper")->IsOn());
  EXPECT_EQ(shop->Find("Goods")->Get<CanvasGroup>()->Alpha(), 1);
  Device::SetNotch(true);
  game.Step();
  EXPECT_EQ(shop->Find("Goods")->Get<CanvasGroup>()->Alpha(), 0.5f);
}

TEST_F(LayoutHelpersTest, ATabShowsWhatItsSetterSays) {
  Ref<SceneObject> tab = Add(R"({ extends: 'TabButton',
    TabAddon: { inactiveSprites: ['tab_inactive', 'slot'] },
    ComponentSetterController: { componentSetters: [
      { Setter: 'TabAddonSetter', Targets: ['.'] },
      { Setter: 'TabAddonSetter', Targets: ['.'], CompareOp: 'Greater',
        CompareToRatio: 'ThreeByFour', Data: { orientation: 'Landscape' } } ] } })");
  for (const char* sprite : {"slot", "tab_inactive"}) {
    Device::TurnScreen();
    game.Step();
    EXPECT_EQ(tab->Get<Image>()->GetSprite().Key(), sprite);
  }
}

TEST_F(LayoutHelpersTest, PushesAnElementAwayByItsSize) {
  Ref<SceneObject> tip = Add(R"({ rect: { width: 100, height: 40 }, RectTransOffsetBySide: {
      rectTransform: '.', offsetDirection: 'Up', offset: [5, 5] } })");
  game.Step();
  EXPECT_EQ(tip->Get<Rectangle>()->AnchoredPosition(), Vector2(5, 45));
  tip->Get<Rectangle>()->SetHeight(60);
  game.Step(2);
  EXPECT_EQ(tip->Get<Rectangle>()->AnchoredPosition(), Vector2(5, 65));
}

TEST_F(LayoutHelpersTest, AFlowAdaptsToTheNumberOfItsChildren) {
  Ref<SceneObject> flow = Add(R"({ rect: { width: 1000, height: 600 },
    ExtendedFlexLayout: { settingsMap: [ {}, { scale: 1.5 },
      { scale: 0.5, CompactConstraint: 'MaxRowCount', CompactConstraintCount: 2 } ] },
    children: { A: { extends: 'Panel', rect: { width: 90, height: 90 } }, B: { active: false, extends: 'Panel', rect: { width: 90, height: 90 } }, C: { active: false, extends: 'Panel', rect: { width: 90, height: 90 } } } })");
  game.Step();
  EXPECT_EQ(flow->Find("A")->LocalScale().x, 1.5f);
  flow->Find("B")->SetActive(true);
  flow->Find("C")->SetActive(true);
  game.Step();
  EXPECT_EQ(flow->Find("A")->LocalScale().x, 0.5f);
  EXPECT_EQ(flow->Find("A")->Position().y, flow->Find("B")->Position().y);
  EXPECT_LT(flow->Find("C")->Position().y, flow->Find("B")->Position().y);
}

}  // namespace
