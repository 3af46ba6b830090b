/*
 * Fills a select field with the translated contact types and passes the caller's props on to it.
 */
import { useMemo, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { contactTypeOptions } from "#core/constants/options.ts";
import { InputSelectField } from "../form/InputSelectField.tsx";
import type { ChangeHandler } from "../form/useField.ts";

const texts = "core:components.additionalContactSelectField";

type AdditionalContactSelectFieldProps = {
  name: string;
  label?: ReactNode;
  className?: string;
  markDirty?: boolean;
  onChange?: ChangeHandler<string>;
};

/** Field for the type of a contact. */
export function AdditionalContactSelectField(props: AdditionalContactSelectFieldProps) {
  const { t } = useTranslation("core");
  // The array stays the same between renders until `t` changes, as it does with the language.
  const options = useMemo(() => contactTypeOptions.map(({ id }) => ({ value: id, label: t(`${texts}.contactType.${id}`) })), [t]);
  // Placeholder and options come after the spread, so props cannot replace them.
  return <InputSelectField {...props} placeholder={t(`${texts}.placeholder`)} options={options} />;
}
