/*
 * Shows the user's own record as a header with links to settings and editing, followed by tabs.
 * The header works with whatever part of the record is present, while the tabs wait for the
 * complete one. `Tabs` narrows `ownTabs` by record and permissions, then passes the record to the
 * panel of the current tab. `Suspense` covers the time in which that panel's code is still
 * loading.
 */
import { EditRegular, SettingsRegular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import { Suspense, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import { formKeys } from "#common/permissions/recordSections.ts";
import { userSections } from "#common/permissions/userSections.ts";
import type { IconComponent } from "#core/feature.ts";
import { useRestoredTab } from "#core/navigation/restoreScroll.ts";
import { useCan } from "#core/session/useAuth.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTabs, TabPanel } from "#kit/page/PageTabs.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { useProfile, type Profile } from "../hooks.ts";
import { ownTabs } from "./tabs.ts";

// awaited before the page renders
export { ready } from "#kit/person/ProfileColumns.tsx";

/** Permissions to edit fields of the user's own record. One of them is enough to open the form. */
const editKeys = formKeys(userSections, /* isOwn */ true);

/** Shows the user's own profile with all tabs. */
export function ProfileInfoPage() {
  const { t } = useTranslation("profile");
  // `data` can be there before `isComplete` is true, because other pages prefetch the record
  // without asking for all of it. `data!` below relies on a complete record never being undefined.
  const { data, status, isComplete, load } = useProfile();
  const canEdit = useCan()({ required: editKeys, compare: "some" });
  const texts = "profile:pages.info.tooltip";
  // Any status other than "error" shows the spinner, including one from before loading has begun.
  // Once the record is complete, this element is not used, whatever the status.
  const placeholder = status === "error" ? <LoadErrorMessage retry={load} /> : <Spinner className="mx-auto my-20 block!" />;
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={data?.name}
          end={
            data && (
              <>
                <ToolLink to="/profile/settings" text={t(`${texts}.settings`)} icon={SettingsRegular} />
                {canEdit && <ToolLink to="/profile/edit" text={t(`${texts}.edit`)} icon={EditRegular} />}
              </>
            )
          }
        />
        {isComplete ? <Tabs item={data!} /> : placeholder}
      </PageContainer>
    </PageWrapper>
  );
}

/**
 * The button contains only an icon, so `aria-label` repeats the tooltip text for screen readers.
 */
const ToolLink = ({ to, text, icon: Icon }: { to: string; text: string; icon: IconComponent }) => (
  <ClampedTooltip title={text}>
    <IconButton component={Link} to={to} aria-label={text}>
      <Icon fontSize={20} />
    </IconButton>
  </ClampedTooltip>
);

function Tabs({ item }: { item: Profile }) {
  const { t } = useTranslation("profile");
  const can = useCan();
  // The restored name is a plain string and may not match a tab that is shown. The fallback below
  // leaves `selected` as it is, so the tab comes back if it is shown again before another is
  // chosen.
  const [selected, select] = useRestoredTab<string>("personal");
  // A tab without `isShown` is kept. "personal" has none, so the list is never empty and
  // `shown[0]!` holds.
  const shown = useMemo(() => ownTabs.filter(({ isShown }) => !isShown || isShown(item, can)), [item, can]);
  // `text` falls back to `name`: "groups" is its own title key, while "surveys" uses "survey".
  // Tabs without `count` get an undefined number.
  const tabs = useMemo(
    () => shown.map(({ name, text = name, count }) => ({ name, label: t(`profile:pages.info.tabs.${text}`), count: count?.(item) })),
    [shown, item, t],
  );
  // the first tab replaces a selected one that is no longer shown, such as "groups" after the user has left the last group
  const { name, Panel } = shown.find((tab) => tab.name === selected) ?? shown[0]!;
  return (
    <>
      <PageTabs tabs={tabs} selected={name} onSelect={select} className="relative z-10 mb-4 flex-none border-b border-line" />
      <TabPanel of={name}>
        <Suspense fallback={<Spinner className="mx-auto my-20 block!" />}>
          <Panel item={item} />
        </Suspense>
      </TabPanel>
    </>
  );
}
