#pragma once

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Commands/SequenceCommands.h"

/// Opens a sale's popup, unless the player has meanwhile seen it or bought everything.
class OpenIAPSalesPopupCommand : public OpenPopupCommand {
 public:
  /// `popupTemplate` is the theme's. Only one command waits for each theme.
  OpenIAPSalesPopupCommand(const std::string& saleId, const std::string& popupTemplate,
                           const Class& popup);

 private:
  bool CanOpen(const std::string& saleId);
};

/// Plays a sequence about a sale, with the sale's id in its variable "saleId".
class SaleSequenceCommand : public SequenceCommand {
 public:
  SaleSequenceCommand(Asset<Template> sequenceAsset, const std::string& saleId, CommandType type)
      : SequenceCommand(std::move(sequenceAsset)), _variables{{"saleId", saleId}}, _type(type) {}

  CommandType Type() const override { return _type; }

 protected:
  bool SpawnSequence() override;
  ValueMap _variables;

 private:
  CommandType _type;
};

/// Plays the sequence of what was just bought, with the slot in its variable "bundle".
class SaleRewardSequenceCommand : public SaleSequenceCommand {
 public:
  SaleRewardSequenceCommand(Asset<Template> sequenceAsset, int bundleIdx, const std::string& saleId)
      : SaleSequenceCommand(std::move(sequenceAsset), saleId,
                            CommandType::USER_DRIVEN_HIGH_PRIORITY) {
    _variables["bundle"] = bundleIdx;
  }
};
