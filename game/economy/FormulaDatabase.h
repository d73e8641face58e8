#pragma once

#include "game/app/databases/DatabaseSingleton.h"
#include "game/economy/CurrencyFormula.h"

#include <array>
#include <span>
#include <vector>

namespace Quarro {

// Finds the formulas that convert one currency to another: one, or two with a currency in between.
class ConversionTable {
public:
    // The second one may be null.
    using Chain = std::array<const CurrencyFormula*, 2>;

    ConversionTable() = default;
    // If two formulas fit, the one written for this direction wins. The formulas must outlive the table.
    explicit ConversionTable(std::span<const std::shared_ptr<const CurrencyFormula>> formulas);

    // Returns false if there is no conversion.
    bool GetConversionNonAlloc(CurrencyEnum from, CurrencyEnum to, Chain& chain) const;

private:
    // Indexed by currency: from, then to.
    std::vector<std::vector<const CurrencyFormula*>> _cells;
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
