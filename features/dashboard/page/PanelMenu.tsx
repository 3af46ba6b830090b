/*
 * Offers editing, adding and deleting from the dashboard page. Editing and adding are links to the
 * form's routes, while deleting sends a request and then updates the local records.
 */
import { AddRegular, DeleteRegular, EditRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { useAppDispatch } from "#core/state/hooks.ts";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { usePanelRequests } from "../store.ts";

/** Shows the actions for the open panel. The last panel cannot be deleted. */
export function PanelMenu({ id, panelCount }: { id?: Id; panelCount: number }) {
  const { t } = useTranslation("dashboard");
  const dispatch = useAppDispatch();
  const { remove } = usePanelRequests();
  const text = (name: string) => t(`dashboard:components.actionMenu.title.${name}`);

  async function removePanel() {
    // The record is dropped only after the request succeeded, so a failed deletion leaves the
    // panel visible. The page then falls back to its first panel.
    if (id && (await remove(id))) dispatch(forgetRecords({ kind: "dashboardPanels", ids: [id] }));
  }
  // Without panels, `id` is undefined and `panelCount` is 0, so only adding remains.
  return (
    <ActionsMenu
      items={[
        { type: "url", text: text("edit"), icon: <EditRegular />, url: () => `/dashboard/panel/${id}/edit`, show: !!id },
        { type: "url", text: text("add"), icon: <AddRegular />, url: () => "/dashboard/panel/new" },
        { type: "divider" },
        {
          type: "action",
          text: text("delete"),
          icon: <DeleteRegular />,
          color: "error",
          isDelete: true,
          action: removePanel,
          show: panelCount > 1,
        },
      ]}
    />
  );
}
