export { TemplatesSelectButton, TemplatesSingleSelectField } from "./pickers.tsx";
export { fillForRecipient } from "./rules.ts";
