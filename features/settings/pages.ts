export { SettingsPage as settingsInfoPage } from "./SettingsPage.tsx";
export { SettingsRoot } from "./SettingsRoot.tsx";
