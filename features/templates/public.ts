export { TemplatesSelectButton, TemplatesSingleSelectField } from "./pickers.tsx";
export { fillForRecipient } from "#common/letters.ts";
