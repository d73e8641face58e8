#pragma once

#include "game/app/databases/DatabaseSingleton.h"
#include "game/economy/CurrencyFormula.h"

#include <array>
#include <span>
#include <vector>

namespace Quarro {

// Finds the formulas that lead from one currency to another: one, or two with a currency between them.
class ConversionTable {
public:
    // The second one may be null.
    using Chain = std::array<const CurrencyFormula*, 2>;

    ConversionTable() = default;
    // Where two suit, one made for this direction counts. The formulas must live as long.
    explicit ConversionTable(std::span<const std::shared_ptr<const CurrencyFormula>> formulas);

    // False if nothing leads there.
    bool GetConversionNonAlloc(CurrencyEnum from, CurrencyEnum to, Chain& chain) const;

private:
    // By currency: from, then to.
    std::vector<std::vector<const CurrencyFormula*>> _cells;
};

// What currencies are worth in each other.
class FormulaDatabase : public Core::Databases::DatabaseSingleton<FormulaDatabase> {
public:
    static void Describe(Description<FormulaDatabase>& fields);
    void AfterRead(const Json& json);

    // Throws `std::invalid_argument` if nothing leads from one to the other.
    static CurrencyAmount Convert(const CurrencyAmount& amount, CurrencyEnum target);
    // Each amount is rounded on its own.
    static CurrencyAmount Convert(std::span<const CurrencyAmount> amounts, CurrencyEnum target);

    std::vector<std::shared_ptr<const CurrencyFormula>> Formulas;

private:
    ConversionTable _table;
};

}  // namespace Quarro
