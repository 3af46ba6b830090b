import type { ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import type { Template } from "#common/records/template.ts";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { templates } from "./store.ts";

const pickers = sectionPickers(templates);

/** Automations show many of these fields at once: none loads the list before somebody chooses. */
export const TemplatesSingleSelectField = (props: ComponentProps<typeof pickers.SingleSelectField>) => (
  <pickers.SingleSelectField autoload={false} {...props} />
);

type ButtonProps = Omit<ComponentProps<typeof pickers.SelectIconButton>, "onSelect"> & { onSelect: (template: Template) => void };

/** An icon that lets the user choose a letter and hands it over whole. */
export function TemplatesSelectButton({ onSelect, ...props }: ButtonProps) {
  const { t, ready } = useTranslation("templates", { useSuspense: false });
  const { get } = templates.hooks.useOperations();
  function hand(id: string) {
    const chosen = get(id);
    if (chosen) onSelect(chosen);
  }
  return <pickers.SelectIconButton tooltip={ready && t("templates:components.singleSelectField.tooltip")} {...props} onSelect={hand} />;
}
