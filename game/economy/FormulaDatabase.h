#pragma once

#include "game/app/databases/DatabaseSingleton.h"
#include "game/economy/CurrencyFormula.h"

#include <array>
#include <span>
#include <vector>

namespace Quarro {

// Finds out how to convert one currency to another: with a single formula, or with two, by way of a third
// currency.
class ConversionTable {
public:
    // The formulas to apply one after the other. The second is null if one is enough.
    using Chain = std::array<const CurrencyFormula*, 2>;

    ConversionTable() = default;
    // Each formula also serves for the opposite direction, unless there is one written for that. The formulas
    // must outlive the table.
    explicit ConversionTable(std::span<const std::shared_ptr<const CurrencyFormula>> formulas);

    // Returns false if there is no conversion.
    bool GetConversionNonAlloc(CurrencyEnum from, CurrencyEnum to, Chain& chain) const;

private:
    // Indexed by the source currency, then by the target currency. Null if no formula converts between them.
    std::vector<std::vector<const CurrencyFormula*>> _formulas;
};

// Converts amounts between currencies.
class FormulaDatabase : public Core::Databases::DatabaseSingleton<FormulaDatabase> {
public:
    static void Describe(Description<FormulaDatabase>& fields);
    void AfterRead(const Json& json);

    // Throws `std::invalid_argument` if there is no conversion.
    static CurrencyAmount Convert(const CurrencyAmount& amount, CurrencyEnum target);
    // Rounds each amount separately, then adds them up.
    static CurrencyAmount Convert(std::span<const CurrencyAmount> amounts, CurrencyEnum target);

    std::vector<std::shared_ptr<const CurrencyFormula>> Formulas;

private:
    ConversionTable _table;
};

}  // namespace Quarro
