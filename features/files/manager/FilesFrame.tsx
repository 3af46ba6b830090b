/*
 * Arranges the parts that file pages share: a header with sorting and actions, a drop zone, and a
 * body between the navigation on the left and an optional drawer on the right. Pages pass in what
 * differs, while the list, the folders and the state of the left panel come from `useFilesPage`.
 * The folder action opens a dialog and reloads the folders once it has saved.
 */
import { ArrowClockwise20Regular, FolderAdd20Regular } from "@fluentui/react-icons";
import type { ComponentProps, ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { ColumnDrawer } from "#kit/drawer/ColumnDrawer.tsx";
import { DropZone } from "#kit/form/DropZone.tsx";
import { SortingControl } from "#kit/list/SortingControl.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { PageBody } from "#kit/page/PageBody.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { useDirectoryDialog } from "./useDirectoryDialog.tsx";
import { useFilesPage } from "./FilesModule.tsx";
import { FilesNavigation, FilesTabs } from "./FilesNavigation.tsx";

type FilesFrameProps = {
  /**
   * Undefined hides the number, whereas 0 is shown as "0". After an error it is hidden too, as the
   * last known count may no longer be right.
   */
  count?: number;
  status?: RequestStatus;
  /** Whether folders can be added to the current location. */
  canAddFolders?: boolean;
  addButton?: ReactNode;
  /**
   * Left undefined by the manager page where uploading is not possible, such as in system folders.
   */
  onDropFiles?: (files: File[]) => void;
  toolbar?: ReactNode;
  /**
   * Derived from the props of `ColumnDrawer`, so the two cannot drift apart.
   */
  rightDrawer?: ComponentProps<typeof ColumnDrawer>["rightDrawer"];
  children: ReactNode;
};

/** Lays out the file manager: the title, the actions and the panel with the sections. */
export function FilesFrame(props: FilesFrameProps) {
  const { count, status, canAddFolders = false, addButton, onDropFiles, toolbar, rightDrawer, children } = props;
  const { t } = useTranslation("files");
  const { list, folders, currentLocation, panel, reload } = useFilesPage();
  const openDialog = useDirectoryDialog();
  // While loading, the reload action spins and is disabled, so a second click cannot start another
  // reload.
  const isLoading = status === "loading";
  // Gives the toolbar actions their common properties. `name` is the last part of the text key,
  // and the text serves as both label and tooltip.
  const tool = (name: string) => {
    const text = t(`files:pages.list.tooltip.${name}`);
    // separate buttons from the window width "md", and menu items in narrower windows
    return { type: "action", text, tooltip: text, separate: "md" } as const;
  };
  function addFolder() {
    const { section, folderId } = currentLocation ?? {};
    // Folders can be created in these two sections only. The check also covers a location that is
    // not known yet, and narrows the type for the call below.
    if (section !== "home" && section !== "personal") return;
    // At the top of a section `folderId` is undefined, so the folder gets no parent. The folders
    // are loaded again after saving, so that the new one appears.
    openDialog({ target: { location: section, parentId: folderId }, onSaved: folders.load });
  }
  // `field` is the name by which the list is ordered, and `text` is its label. The two follow
  // different spellings, as in `updated_at` and "date".
  const sortingFields = [
    { id: "0", field: "name", text: t("files:components.sortingActionMenu.item.text.name") },
    { id: "1", field: "updated_at", text: t("files:components.sortingActionMenu.item.text.date") },
  ];
  return (
    <PageWrapper fullHeight>
      <PageContainer maxWidth="4xl" fullHeight>
        <PageTitleHeader
          title={t("files:pages.list.pageTitle.files")}
          count={count === undefined || status === "error" ? undefined : String(count)}
          status={status}
          end={
            <>
              <SortingControl {...{ sortingFields, ...list }} />
              <ActionsMenu
                color="white"
                items={[
                  { ...tool("addDirectory"), icon: <FolderAdd20Regular />, show: canAddFolders, action: addFolder },
                  {
                    ...tool("reloadList"),
                    icon: <ArrowClockwise20Regular />,
                    animate: "spin",
                    isAnimate: isLoading,
                    isDisabled: isLoading,
                    action: reload,
                  },
                ]}
              />
              {addButton}
            </>
          }
        />
        <PageBody asPaper disablePadding fullHeight>
          <DropZone label={t("files:components.uploadField.dropFiles")} onFiles={onDropFiles} className="flex min-h-0 flex-1">
            <ColumnDrawer
              leftDrawer={{
                open: panel.isOpen,
                width: "small",
                sticky: true,
                toolbar: { children: <FilesTabs />, onLeftDrawer: panel.toggle },
                children: <FilesNavigation />,
              }}
              rightDrawer={rightDrawer}
              toolbar={{ children: toolbar, onLeftDrawer: panel.toggle }}
              isHeightFull
            >
              {children}
            </ColumnDrawer>
          </DropZone>
        </PageBody>
      </PageContainer>
    </PageWrapper>
  );
}
