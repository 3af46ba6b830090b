export { TemplatesSelectButton, TemplatesSingleSelectField } from "./pickers.tsx";
export { fillForRecipient } from "#common/emailTemplates.ts";
