/*
 * Connects the employee named in the route with the settings switches. The employee's record
 * supplies the ids of the settings, and the load request supplies the status, which chooses
 * between spinner and error while the ids are missing.
 */
import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import type { Employee } from "#core/records/employee.ts";
import { useRecord } from "#core/records/useRecords.ts";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { NotificationSettingsSwitches } from "./NotificationSettingsSwitches.tsx";
import { useSettingsRequest, useSettingsRequests } from "./settings.ts";

/** Edits the notification settings of an employee. */
export function UsersNotificationsPage() {
  const { t } = useTranslation("users");
  const { id = "" } = useParams();
  const person = useRecord<Employee>("user", id);
  const { load } = useSettingsRequests();
  const { status } = useSettingsRequest("load");
  // The callback must keep its identity between renders, because useNotificationSettings loads
  // again whenever load changes. An inline function would start a request after each render.
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader title={person?.name} subtitle={<GoBackButton text={t("users:pages.edit.buttons.backToUsers")} />} />
        <NotificationSettingsSwitches
          userId={id}
          ids={person?.notificationsSettings}
          status={status}
          load={useCallback(() => load(id), [load, id])}
        />
      </PageContainer>
    </PageWrapper>
  );
}
