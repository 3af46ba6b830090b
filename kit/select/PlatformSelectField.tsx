/*
 * Offers the portfolio link types as a select field, with the id of a type as the option's value
 * and a translated label.
 */
import { useMemo, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { portfolioLinkTypes } from "#core/constants/options.ts";
import { InputSelectField } from "../form/InputSelectField.tsx";

const texts = "core:components.platformSelectField";

type PlatformSelectFieldProps = { name: string; label?: ReactNode; className?: string; markDirty?: boolean };

/** Field for the platform of a portfolio link. */
export function PlatformSelectField(props: PlatformSelectFieldProps) {
  const { t } = useTranslation("core");
  // The id also ends the translation key. The list is rebuilt only when `t` changes, so labels
  // follow the language.
  const options = useMemo(() => portfolioLinkTypes.map(({ id }) => ({ value: id, label: t(`${texts}.platformType.${id}`) })), [t]);
  return <InputSelectField {...props} placeholder={t(`${texts}.placeholder`)} options={options} />;
}
