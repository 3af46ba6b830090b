/*
 * Shows a person's files as a grid of tiles, with the opened file determined by the URL. Clicking
 * a tile only navigates; the effect then finds the file named in the URL and opens its dialog.
 * Closing works the same way in reverse: the dialog navigates back to the list, and the effect's
 * cleanup closes it. This keeps the URL and the dialog in step, including when the browser's back
 * button is used.
 */
import { useTranslation } from "react-i18next";
import { useNavigate, useParams } from "react-router";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import type { PermissionQuery } from "#core/session/can.ts";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { RemovableRows } from "#kit/list/RemovableRows.tsx";
import { listTools } from "#kit/list/listTools.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import type { AttachedFile } from "../store.ts";
import { useFileInfo } from "../useFileInfo.tsx";
import { FilesActionMenu } from "./FilesActionMenu.tsx";
import { FileTile } from "./FileTile.tsx";

export type PersonFilesPageProps = {
  /** Path of the section: "/users". */
  section: string;
  person: {
    /**
     * Null while there is no person to show; the empty notice appears only once an item without
     * files is present.
     */
    item: { id: string; name: string; files?: AttachedFile[] | null } | null;
    status: RequestStatus;
    load: () => unknown;
  };
  /** Label of the reload button. */
  reloadText: string;
  /** Permission to open files and their details. */
  permissionsView?: PermissionQuery;
  permissionsDownload: PermissionQuery;
  permissionsDelete?: PermissionQuery;
};

const texts = "files:pages.user";

/** Lists all files of a person. A file in the URL opens in a dialog over the list. */
export function PersonFilesPage({ section, person, reloadText, ...permissions }: PersonFilesPageProps) {
  // Taken out for the dialog, while the whole group, including this permission, is passed to the
  // tile menus.
  const { permissionsDownload } = permissions;
  const { t } = useTranslation("files");
  const { id, fileId } = useParams();
  const navigate = useNavigate();
  const { close } = useModalManager();
  const openInfo = useFileInfo();
  const { item, status, load } = person;
  const personUrl = `${section}/${id}`;
  const files = item?.files ?? [];
  // Undefined if the URL names no file, if the person has not loaded yet or if the id is unknown.
  // A direct link therefore opens its dialog once the files have arrived.
  const openFile = files.find((file) => file.id === fileId);
  // With section "/users" and person "7", "/a1" leads to "/users/7/files/a1" and an empty path
  // back to "/users/7/files". The scroll position is kept, since the list stays in place behind
  // the dialog.
  const navigateTo = (path: string) => void navigate(`${personUrl}/files${path}`, { preventScrollReset: true });

  // Depends on the id and not on the object, so reloading the person does not reopen the dialog
  // for the same file.
  useEffectOn(() => {
    if (!openFile) return;
    // `item` is set here, because `openFile` was found in its files. The close action changes just
    // the URL and leaves the closing itself to the cleanup.
    openInfo(openFile, { owner: item!.name, permissionsDownload, actions: { close: () => navigateTo("") } });
    return () => close("file-info");
  }, [openFile?.id]);

  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={t(`${texts}.title`)}
          subtitle={<GoBackButton text={t(`${texts}.back`, { name: item?.name ?? "" })} />}
          count={String(files.length)}
          status={status}
          end={<ActionsMenu items={listTools({ list: { load, status }, reload: reloadText })} color="white" />}
        />
        {item && !files.length && <EmptyList>{t("files:components.listWithActionMenu.alert.noItems")}</EmptyList>}
        <RemovableRows className="grid grid-cols-[repeat(auto-fill,minmax(min(100%,220px),1fr))] gap-2">
          {files.map((file) => (
            <FileTile
              key={file.id}
              item={file}
              onClick={() => navigateTo(`/${file.id}`)}
              menu={
                <FilesActionMenu
                  item={file}
                  {...permissions}
                  // other files have no such command, since the menu opens them in a tab
                  onInfo={file.mimetype.startsWith("image/") ? () => navigateTo(`/${file.id}`) : undefined}
                />
              }
            />
          ))}
        </RemovableRows>
      </PageContainer>
    </PageWrapper>
  );
}
