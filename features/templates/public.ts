import { templates } from "./store.ts";

export { TemplatesSelectButton, TemplatesSingleSelectField } from "./pickers.tsx";
export { fillForRecipient } from "./rules.ts";
export const { useList: useTemplatesList, useItem: useTemplate } = templates.hooks;
