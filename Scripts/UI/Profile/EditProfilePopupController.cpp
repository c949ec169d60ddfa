#include "Scripts/UI/Profile/EditProfilePopupController.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Profile/ProfileManager.h"
#include "Scripts/UI/Profile/ProfilePictureComponent.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(EditProfilePopupController)

constexpr float CentringSeconds = 0.5f;
constexpr double ShowOffSeconds = 1.5, PauseAfterShowOff = 0.2;

Task<> EditProfilePopupController::SetUp() {
  Ref<EditProfilePopupController> self = this;
  InitNameField();
  Task<> facebookCell = AddFacebookCell();
  Answer<std::vector<std::string>> pictures;
  ProfileManager::Instance().GetAllProfilePictures(pictures, false);
  for (const std::string& picture : co_await pictures) {
    Cell cell = co_await AddCell();
    if (!self) co_return;
    if (!cell) continue;
    cell->Init(picture, [this](ProfilePictureComponent&) { OnTap(); });
    _profiles.push_back(cell);
  }
  co_await facebookCell;
  if (!self || IsClosing()) co_return;
  CenterOnCurrentProfile(false);
  PopupController::Init();
}

Task<EditProfilePopupController::Cell> EditProfilePopupController::AddCell() {
  Ref<ComponentController> cell = co_await UIManager::Instance()->AddComponentAsync(
      &Class::Of<ProfilePictureComponent>(), _layout->Object(), {});
  co_return static_cast<ProfilePictureComponent*>(cell.OrNull());
}

Task<> EditProfilePopupController::AddFacebookCell() {
  if (!SocialManager::Instance()->FacebookData) co_return;
  Cell cell = co_await AddCell();
  if (!cell) co_return;
  cell->Object()->MoveToBack();
  cell->InitLoadingSpinner();
  Answer<Asset<Sprite>> fetched;
  ProfileManager::Instance().GetFacebookPicture(PlayerRecord().FacebookId.value_or(""), fetched);
  Asset<Sprite> picture = co_await fetched;
  if (!cell) co_return;
  if (!picture) co_return cell->Object()->Destroy();
  cell->Init(Constants::PLAYER_ICON_FB, picture, [this](ProfilePictureComponent&) { OnTap(); });
  _profiles.insert(_profiles.begin(), cell);
}

void EditProfilePopupController::OnTap() { CenterOnCurrentProfile(true); }

// Centring.

float EditProfilePopupController::ScrollTargetOf(int index, int columns, int cellCount) {
  if (cellCount <= columns) return 1;
  float target =
      1 - static_cast<float>(index + 1 - columns) / static_cast<float>(cellCount - columns);
  return std::clamp(target, 0.f, 1.f);
}

EditProfilePopupController::Cell EditProfilePopupController::CellOf(
    const std::string& picture) const {
  auto cell = std::ranges::find_if(_profiles, [&](const Cell& cell) { return cell->Is(picture); });
  return cell == _profiles.end() ? nullptr : *cell;
}

void EditProfilePopupController::CenterOnCurrentProfile(bool tween) {
  CenterOnPic(PlayerRecord().playerIconId.value_or(""), tween);
}

void EditProfilePopupController::CenterOnPic(const std::string& key, bool tween,
                                             std::function<void()> onComplete) {
  Cell cell = CellOf(key);
  if (!cell) return;
  float target = ScrollTargetOf(cell->Object()->Index(), _layout->Columns(),
                                static_cast<int>(_profiles.size()));
  auto scrollTo = [this](float place) { _scrollRect->SetPlace({0, place}); };
  _centring.Stop();
  _centring = Motions::Number(Object(), _scrollRect->Place().y, target, CentringSeconds, scrollTo)
                  .Ease(Easing::OutBack)
                  .OnEnd(std::move(onComplete));
  if (!tween) _centring.Stop(true);
}

// A new picture.

Task<> EditProfilePopupController::InitAndFocusOnPic(std::string picId) {
  Ref<EditProfilePopupController> self = this;
  co_await SetUp();
  if (!self) co_return;
  CenterOnPic(picId, true, [this, picId] {
    if (!IsClosing()) StartRoutine(&EditProfilePopupController::ShowOffNewPic, CellOf(picId));
  });
}

Task<> EditProfilePopupController::ShowOffNewPic(Cell cell) {
  Ref<SceneObject> image = cell->GetImage(), frame = cell->GetFrame();
  Ref<ScrimController> scrim = ScrimController::Instance();
  scrim->AddSceneObjectToActiveScrimLayer(image, true);
  scrim->AddSceneObjectToActiveScrimLayer(frame);
  co_await Seconds(ShowOffSeconds);
  scrim->RemoveSceneObjectFromScrim(frame);
  scrim->RemoveSceneObjectFromScrim(image);
  co_await Seconds(PauseAfterShowOff);
  cell->PlayFx();
}

void EditProfilePopupController::OnConfirm() {
  if (TakeName()) ClosePopup();
}

void EditProfilePopupController::OnCancel() {
  ThePlayer().DataSync();
  PopupController::OnCancel();
}
