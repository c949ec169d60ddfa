#include "Scripts/Data/Client/DataConverter.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Proofreader.h"
#include "Scripts/App/Core/DebugLog.h"

namespace DataConverter {

void ValueReading::Report(std::string_view problem) {
  DebugLog::LogWarning(Format("[DataConverter] CreateInstance({0}, {1}): {2}", WriteJson(_source),
                              ReadableName(_target.name()), problem));
}

void MemberConversions::Fill(const FieldTable& fields, void* record, const Value& source) const {
  if (Proofreader* proofreader = Proofreader::Present()) proofreader->OnRecord(fields, source);
  for (const auto& [name, value] : source.Entries()) {
    const Field* field = fields.Find(name);
    if (!field) continue;
    bool isOutdated = name == field->oldName && source.Entries().Find(field->name);
    if (!isOutdated) _copies[field - fields.All().data()](value, field->In(record));
  }
}

}  // namespace DataConverter
