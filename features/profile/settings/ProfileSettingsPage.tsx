/*
 * Shows the settings in tabs: notifications have their own component, while time zone and password
 * share the form in `OwnSettings`. That component is rendered on every tab, even where it displays
 * nothing, so its form state and its guard against losing input outlast a switch. Saving calls
 * `update` of the profile hook and then returns to the profile with `dontLoad`, which spares the
 * prefetch from loading the record again.
 */
import { Suspense, useCallback, useMemo } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useRestoredTab, backNavigation } from "#core/navigation/restoreScroll.ts";
import { useCan } from "#core/session/useAuth.ts";
import { NotificationSettingsSwitches } from "#features/notifications/public.ts";
import { useSettings } from "#features/settings/public.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { FormSaveButton } from "#kit/form/FormSaveButton.tsx";
import { pickChanges } from "#kit/form/dirtyState.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { PasswordField } from "#kit/form/PasswordField.tsx";
import { useUnsavedGuard } from "#kit/form/useUnsavedGuard.ts";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTabs, TabPanel } from "#kit/page/PageTabs.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { useNavigateAfterResponse } from "#kit/page/useNavigateAfterResponse.ts";
import { TimeZoneSelectField } from "#kit/select/TimeZoneSelectField.tsx";
import { useProfile } from "../hooks.ts";

type Tab = "personal" | "notifications" | "password";

/** Edits the user's time zone, notifications and password. */
export function ProfileSettingsPage() {
  const { t } = useTranslation("profile");
  const canEditNotifications = useCan()("profile.settings.notifications.write");
  const [tab, select] = useRestoredTab<Tab>("personal");
  const tabs = useMemo(() => {
    // The notifications tab is listed only with the permission to change them.
    const names: Tab[] = canEditNotifications ? ["personal", "notifications", "password"] : ["personal", "password"];
    // The names also serve as translation keys, so a new tab needs a text under "pages.info.tabs".
    return names.map((name) => ({ name, label: t(`profile:pages.info.tabs.${name}`) }));
  }, [canEditNotifications, t]);
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={t("profile:pages.info.pageTitle.settings")}
          subtitle={<GoBackButton to="/profile" text={t("profile:pages.info.goBackButtonTitle")} />}
        />
        <PageTabs tabs={tabs} selected={tab} onSelect={select} className="relative z-10 mb-4 flex-none border-b border-line" />
        <TabPanel of={tab}>
          <Suspense fallback={<Spinner className="mx-auto my-20 block!" />}>
            {tab === "notifications" && <OwnNotifications />}
            <OwnSettings tab={tab} />
          </Suspense>
        </TabPanel>
      </PageContainer>
    </PageWrapper>
  );
}

/**
 * Requests the notification settings as a relation of the profile, so the switches share the
 * record and its status with the rest of the page.
 */
function OwnNotifications() {
  const { data, status, load } = useProfile();
  // Keeps the same function while `load` is unchanged. A new one on each render would rerun any
  // effect that depends on it.
  const loadSettings = useCallback(() => load({ relations: ["notifications_settings"] }), [load]);
  return <NotificationSettingsSwitches ids={data?.notificationsSettings} status={status} load={loadSettings} />;
}

/** Edits the time zone and the password. Both tabs share a form so that switching keeps the input, but each saves only its own values. */
function OwnSettings({ tab }: { tab: Tab }) {
  const { t } = useTranslation("profile");
  const { data, status, load, update } = useProfile();
  const { data: company } = useSettings();
  const navigate = useNavigateAfterResponse();
  // The form reads these defaults only once. If the profile isn't there yet, the time zone starts
  // as null and the effect below fills it in.
  const methods = useForm({ defaultValues: { timezone: data?.timezone ?? null, password: "" } });

  // shows a time zone that was changed elsewhere, unless the user has selected another one here
  const storedTimezone = data?.timezone ?? null;
  // Has to be read while rendering, because react-hook-form tracks only the parts of `formState`
  // that are accessed.
  const { dirtyFields } = methods.formState;
  // `resetField` replaces the default together with the value, so the new time zone doesn't count
  // as an unsaved change. A password that is being typed stays untouched.
  useEffectOn(() => {
    if (!dirtyFields.timezone) methods.resetField("timezone", { defaultValue: storedTimezone });
  }, [storedTimezone]);

  // Looks at the whole form, so a password typed on one tab still counts while the other is open.
  const hasUnsavedChanges = () => Object.keys(pickChanges(methods)).length > 0;
  const guard = useUnsavedGuard(methods, { hasUnsavedChanges });

  const submit = methods.handleSubmit(async ({ timezone, password }) => {
    // The open tab decides which field is sent. A password of " abc " becomes "abc". An empty time
    // zone falls back to the company's one as text, and to null if there is none.
    const values =
      tab === "password" ? { password: password.trim() } : { timezone: timezone || company?.["main.timezone"]?.toString() || null };
    // A password of spaces only is trimmed to "" and ends here without a request. On the time zone
    // tab, `values.password` is undefined, so this check lets it pass.
    if (values.password === "") return;
    // allows leaving the page after saving
    guard.updateBlockState(false);
    // `replace` takes the settings page out of the history. If `update` returns something falsy,
    // the user stays here with the input, and the guard is set again from the current state of the
    // form.
    if (await update(values)) await navigate("/profile", { replace: true, state: { dontLoad: true, ...backNavigation } });
    else guard.updateBlockState(hasUnsavedChanges());
  });
  // Returns only after all hooks have run, so the form keeps its values while the notifications
  // are shown.
  if (tab === "notifications") return null;
  // without the profile, the form would be empty, and saving it would replace the stored time zone with the company's
  if (!data) return status === "error" && <LoadErrorMessage retry={() => void load()} />;
  // The button gets "loading" or "unset" and no other status, so a failed request leaves it in its
  // neutral state.
  return (
    <FormWrapper methods={methods} formProps={{ onSubmit: submit }} className="flex flex-col gap-4">
      <CardBox>
        {tab === "personal" ? (
          <TimeZoneSelectField markDirty />
        ) : (
          <PasswordField
            name="password"
            label={t("profile:modals.changePassword.form.inputLabel.password")}
            isGenerate
            autoComplete="new-password"
            markDirty
          />
        )}
      </CardBox>
      <FormSaveButton mode="edit" status={status === "loading" ? status : "unset"} className="w-full self-end md:w-auto" />
    </FormWrapper>
  );
}
