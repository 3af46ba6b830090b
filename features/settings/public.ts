// Loaded at the start. Components for settings tabs are in panes.ts, which is loaded with the tabs.
export { NameFormat } from "#common/personName.ts";
export { useCompanyToday, useCompanyZone } from "./companyDay.ts";
export { readSettings, useSettings, useCompanyDefault } from "./store.ts";
