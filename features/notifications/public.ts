/*
 * Offers the settings switches to other features as a lazily loaded component.
 */
import { lazyNamed } from "#core/lazy.ts";

export const NotificationSettingsSwitches = lazyNamed(() => import("./NotificationSettingsSwitches.tsx"), "NotificationSettingsSwitches");
