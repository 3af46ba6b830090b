import { AppsAddIn20Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import Tab from "@mui/material/Tab";
import Tabs from "@mui/material/Tabs";
import { memo } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import type { Id } from "#common/api.ts";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { useChosenPanel, usePanels, type Panel } from "../store.ts";
import { PanelMenu } from "./PanelMenu.tsx";
import { PanelWidgets } from "./PanelWidgets.tsx";

/** Everybody's own panels, one of them open. */
export function DashboardPage() {
  const { panels, status, load } = usePanels();
  const [chosen, choose] = useChosenPanel();
  const panel = panels.find(({ id }) => id === chosen) ?? panels[0];
  return (
    <PageWrapper>
      <PageContainer maxWidth="4xl">
        <div className="-mt-2 mb-4 flex h-[37px] max-sm:h-[41px] flex-none items-center border-b border-line">
          {panel && <PanelTabs panels={panels} chosen={panel.id} choose={choose} />}
          <div className="ml-auto flex-none">
            <PanelMenu id={panel?.id} count={panels.length} />
          </div>
        </div>
        {panel ? (
          <div id="panel" role="tabpanel" aria-labelledby={`tab-${panel.id}`}>
            <PanelWidgets key={panel.id} widgets={panel.widgets ?? []} />
          </div>
        ) : status === "error" ? (
          <EmptyList isFailed onReload={load} />
        ) : (
          status === "success" && <NoPanels />
        )}
      </PageContainer>
    </PageWrapper>
  );
}

/** Tabs measure themselves whenever they are drawn. */
const PanelTabs = memo(({ panels, chosen, choose }: { panels: Panel[]; chosen: Id; choose: (id: Id) => void }) => (
  <Tabs
    value={chosen}
    onChange={(_, id: Id) => choose(id)}
    variant="scrollable"
    className="min-w-0 self-end [&_.MuiTab-root]:px-0 [&_.MuiTabs-list]:gap-5"
  >
    {panels.map(({ id, name }) => (
      <Tab key={id} value={id} id={`tab-${id}`} aria-controls="panel" label={<span className="max-w-60 truncate">{name}</span>} />
    ))}
  </Tabs>
));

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
