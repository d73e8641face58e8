/*
 * Finds a way from one currency to another and applies it. `ConversionTable` arranges the formulas
 * in a square grid, from which `GetConversionNonAlloc` reads one cell, or two that share an
 * intermediate currency. `FormulaDatabase::Convert` then runs the amount through the formulas
 * found. The grid is built in `AfterRead`; until then it is empty and has no conversions.
 */
#include "game/economy/FormulaDatabase.h"

#include "engine/base/Format.h"
#include "engine/data/AssetType.h"
#include "game/app/values/CurrencyEnum.h"

#include <algorithm>
#include <stdexcept>

namespace Quarro {

REGISTER_ASSET(FormulaDatabase, "Databases/FormulaDatabase");

namespace {

// All currencies, in the order in which they are tried as intermediate currencies: as in the enum, but with
// `None` last.
const std::vector<CurrencyEnum>& Currencies() {
    static const std::vector<CurrencyEnum> currencies = [] {
        std::vector<CurrencyEnum> all = EnumValues<CurrencyEnum>();
        // Moves the first value to the end, which relies on `None` being the first in the enum.
        std::ranges::rotate(all, all.begin() + 1);
        return all;
    }();
    return currencies;
}

// Returns the size of the list for an unknown currency. Callers must check for that or use `at`.
std::size_t IndexOf(CurrencyEnum currency) {
    return static_cast<std::size_t>(std::ranges::find(Currencies(), currency) - Currencies().begin());
}

}  // namespace

ConversionTable::ConversionTable(std::span<const std::shared_ptr<const CurrencyFormula>> formulas)
    : _formulas(Currencies().size(), std::vector<const CurrencyFormula*>(Currencies().size())) {
    // If two formulas have the same pair of currencies, the later one wins.
    for (const auto& formula : formulas)
        _formulas.at(IndexOf(formula->InputCurrency)).at(IndexOf(formula->OutputCurrency)) = formula.get();
    // Needs a second pass: only when all formulas are in their own cells is it clear which
    // opposite directions are still free.
    for (const auto& formula : formulas) {
        auto& reverse = _formulas[IndexOf(formula->OutputCurrency)][IndexOf(formula->InputCurrency)];
        if (!reverse) reverse = formula.get();
    }
}

bool ConversionTable::GetConversionNonAlloc(CurrencyEnum from, CurrencyEnum to, Chain& chain) const {
    std::size_t source = IndexOf(from), target = IndexOf(to);
    if (source >= _formulas.size() || target >= _formulas.size()) return false;
    if (_formulas[source][target]) {
        chain = {_formulas[source][target], nullptr};
        return true;
    }
    // The first intermediate currency that works is taken, not the one with the best rate, so the
    // order of `Currencies` affects prices.
    for (std::size_t intermediate = 0; intermediate < _formulas.size(); ++intermediate) {
        chain = {_formulas[source][intermediate], _formulas[intermediate][target]};
        if (chain[0] && chain[1]) return true;
    }
    return false;
}

void FormulaDatabase::Describe(Description<FormulaDatabase>& fields) {
    fields.Add("Formulas", &FormulaDatabase::Formulas);
}

// The table keeps plain pointers to the formulas, so it has to be rebuilt whenever `Formulas`
// changes.
void FormulaDatabase::AfterRead(const Json&) { _table = ConversionTable(Formulas); }

CurrencyAmount FormulaDatabase::Convert(const CurrencyAmount& amount, CurrencyEnum target) {
    auto database = Instance();
    ConversionTable::Chain chain;
    if (!database->_table.GetConversionNonAlloc(amount.Currency, target, chain))
        throw std::invalid_argument(
            Format("Formula not found for conversion {0} -> {1}", amount.Currency, target));
    // Each formula picks its direction by the currency it is given. With two formulas, the
    // intermediate amount is already rounded to a whole number before the second one is applied.
    CurrencyAmount converted = chain[0]->Convert(amount);
    return chain[1] ? chain[1]->Convert(converted) : converted;
}

CurrencyAmount FormulaDatabase::Convert(std::span<const CurrencyAmount> amounts, CurrencyEnum target) {
    CurrencyAmount sum{target, 0};
    for (const CurrencyAmount& amount : amounts) sum = sum + Convert(amount, target);
    return sum;
}

}  // namespace Quarro
