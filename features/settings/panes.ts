// Components that features use for their settings tabs.
export { AccountsPane } from "./AccountsPane.tsx";
export { messengerPane } from "./messengerPane.tsx";
export { PaneFrame, SettingsPane } from "./SettingsPane.tsx";
export { useSettingsForm } from "./useSettingsForm.ts";
