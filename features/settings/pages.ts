// Loaded by routes.tsx when the settings are opened.
export { SettingsPage } from "./SettingsPage.tsx";
export { SettingsRoot } from "./SettingsRoot.tsx";
