/*
 * Shows one panel at a time, with tabs to switch and a menu of actions. The list comes from
 * `usePanels` and the open panel's id from a session value that the panel form also sets after
 * saving. Without a panel to show, the load status decides between an error, an invitation to add
 * one and a spinner.
 */
import { AppsAddIn20Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import type { Id } from "#common/api.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTabs, TabPanel } from "#kit/page/PageTabs.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { useSelectedPanel, usePanels } from "../store.ts";
import { EmptyPanel } from "../widgets/EmptyPanel.tsx";
import { PanelMenu } from "./PanelMenu.tsx";
import { PanelWidgets } from "./PanelWidgets.tsx";

/** Shows the user's panels, one at a time. */
export function DashboardPage() {
  const { panels, status, load } = usePanels();
  const [selectedId, selectPanel] = useSelectedPanel();
  // Tabs are identified by panel id, so panels with equal names stay distinct.
  const tabs = useMemo(() => panels.map(({ id, name }) => ({ name: id, label: name })), [panels]);
  // Falls back to the first panel when nothing is selected yet or the selected one was deleted. It
  // is undefined only if the list is empty.
  const panel = panels.find(({ id }) => id === selectedId) ?? panels[0];

  // Called only without a panel, so a failed reload does not hide panels that are already in the
  // list.
  function renderWithoutPanel() {
    if (status === "error") return <EmptyList isFailed onReload={load} />;
    if (status === "success") return <NoPanels />;
    return (
      // appears only if loading takes longer than 0.4 seconds
      <div className="flex min-h-80 animate-[appear_.3s_.4s_backwards] items-center justify-center">
        <Spinner />
      </div>
    );
  }
  return (
    <PageWrapper>
      <PageContainer maxWidth="4xl">
        <div className="-mt-2 mb-4 flex h-[37px] max-sm:h-[41px] flex-none items-center border-b border-line">
          {panel && <PageTabs tabs={tabs} selected={panel.id} onSelect={selectPanel} className="self-end" />}
          <div className="ml-auto flex-none">
            <PanelMenu id={panel?.id} panelCount={panels.length} />
          </div>
        </div>
        {panel ? (
          <TabPanel of={panel.id}>
            {panel.widgets?.length === 0 ? <NoWidgets of={panel.id} /> : <PanelWidgets key={panel.id} widgets={panel.widgets ?? []} />}
          </TabPanel>
        ) : (
          renderWithoutPanel()
        )}
      </PageContainer>
    </PageWrapper>
  );
}

/**
 * Shown only after a successful load, when an empty list really means that there are no panels.
 */
function NoPanels() {
  const { t } = useTranslation("dashboard");
  return (
    <EmptyStateBox icon={<AppsAddIn20Regular />} className="min-h-80">
      {t("dashboard:pages.dashboard.empty")}
      <Button component={Link} to="/dashboard/panel/new" variant="contained">
        {t("dashboard:components.actionMenu.title.add")}
      </Button>
    </EmptyStateBox>
  );
}

/**
 * Shown for an empty array of widgets only. If `widgets` is undefined, the page renders
 * `PanelWidgets` with an empty list instead, and does not claim that the panel is empty.
 */
function NoWidgets({ of: panelId }: { of: Id }) {
  const { t } = useTranslation("dashboard");
  return (
    <EmptyPanel className="min-h-80">
      <Button component={Link} to={`/dashboard/panel/${panelId}/edit`} variant="outlined">
        {t("dashboard:components.actionMenu.title.edit")}
      </Button>
    </EmptyPanel>
  );
}
