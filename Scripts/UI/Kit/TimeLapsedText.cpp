#include "Scripts/UI/Kit/TimeLapsedText.h"

#include <utility>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/App/Root/PlayerClockManager.h"

REGISTER(TimeLapsedText)

void TimeLapsedText::Show(const Ref<Text>& text, std::int64_t instant, std::string before) {
  Ref<TimeLapsedText> own = text->Object()->GetOrAdd<TimeLapsedText>();
  own->_instant = instant;
  own->_before = std::move(before);
  own->Write();
}

/// A chat has hundreds of these texts, so each is written only when its minutes change.
void TimeLapsedText::Tick() {
  std::int64_t minutes =
      (PlayerClockManager::CurrentEpoch() - _instant) / TimeSpan::Minutes(1).milliseconds;
  if (std::exchange(_minutesAgo, minutes) != minutes) Write();
}

void TimeLapsedText::Write() {
  Get<Text>()->SetText(_before + PlayerClockManager::GetFormattedTimeLapsedMessage(_instant));
}
