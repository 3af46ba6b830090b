export { SettingsPage } from "./SettingsPage.tsx";
export { SettingsRoot } from "./SettingsRoot.tsx";
