import type { ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import type { Template } from "#common/records/template.ts";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { templates } from "./store.ts";

const pickers = sectionPickers(templates);

/** Selects an email template. Loads the list only when opened, since automations show many of these fields at once. */
export const TemplatesSingleSelectField = (props: ComponentProps<typeof pickers.SingleSelectField>) => (
  <pickers.SingleSelectField autoload={false} {...props} />
);

type ButtonProps = Omit<ComponentProps<typeof pickers.SelectIconButton>, "onSelect"> & { onSelect: (template: Template) => void };

/** Icon button that selects an email template and passes the whole record to the caller. */
export function TemplatesSelectButton({ onSelect, ...props }: ButtonProps) {
  const { t, ready } = useTranslation("templates", { useSuspense: false });
  const { get } = templates.hooks.useOperations();
  function handleSelect(id: string) {
    const selected = get(id);
    if (selected) onSelect(selected);
  }
  return (
    <pickers.SelectIconButton tooltip={ready && t("templates:components.singleSelectField.tooltip")} {...props} onSelect={handleSelect} />
  );
}
