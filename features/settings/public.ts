// Much of the client reads settings from its start on. What panes are made of stands in panes.ts, which comes with them.
export { NameFormat } from "#common/personName.ts";
export { useCompanyToday, useCompanyZone } from "./companyDay.ts";
export { readSettings, useSettings, useStartSetting } from "./store.ts";
