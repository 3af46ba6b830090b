/*
 * Provides the two list filters that choose from a fixed set of values. `useFilterTexts` builds
 * label, placeholder and options from translations, and both components spread its result into the
 * same select field.
 */
import type { ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { testPeriodFilters } from "../vocabulary.ts";

type ChoiceFilterProps = Omit<ComponentProps<typeof InputSelectField>, "options">;
const texts = "users:components.filters";

/**
 * `optionsKey` is separate from `name` because the status options are translated under "type": the
 * value "active" gets its label from `users:components.filters.type.active`.
 */
function useFilterTexts(name: "status" | "testPeriod", options: readonly string[], optionsKey: string) {
  const { t } = useTranslation("users");
  return {
    label: t(`${texts}.dropdownLabel.${name}`),
    placeholder: t(`${texts}.dropdownPlaceholder.${name}`),
    options: options.map((value) => ({ value, label: t(`${texts}.${optionsKey}.${value}`) })),
  };
}

const statuses = ["all", "active", "blocked", "inactive", "invited"];

/** Filters employees by status. Dismissed ones require a permission. */
export function UsersStatusFilter(props: ChoiceFilterProps) {
  const canReadDismissed = useCan()("users.information.dismissed.other.read");
  return <InputSelectField {...useFilterTexts("status", canReadDismissed ? [...statuses, "archived"] : statuses, "type")} {...props} />;
}

/**
 * Here the texts are spread last, so they win over the same properties in `props`; in the status
 * filter it is the other way round.
 */
export const UsersTestPeriodFilter = (props: ChoiceFilterProps) => (
  <InputSelectField {...props} {...useFilterTexts("testPeriod", testPeriodFilters, "testPeriod")} />
);
