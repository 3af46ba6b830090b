import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate, useParams } from "react-router";
import { FilesActionMenu, FileTile, useFileInfo } from "#features/files/public.ts";
import { listTools } from "#kit/list/listTools.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { useModalOperations } from "#kit/modal/ModalManagerContext.ts";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { useUser } from "../store.ts";

const texts = "files:pages.user";

/** All papers of an employee. The address may name one of them, which lies open over the others. */
export function UsersFilesPage() {
  const { t } = useTranslation("files");
  const { fileId } = useParams();
  const navigate = useNavigate();
  const { close } = useModalOperations();
  const openInfo = useFileInfo();
  const { item, status, load } = useUser();
  const address = `/users/${item?.id}`;
  const files = item?.files ?? [];
  const shown = files.find(({ id }) => id === fileId);
  const go = (path: string) => void navigate(`${address}/files${path}`, { preventScrollReset: true });

  useEffect(() => {
    if (!shown) return;
    openInfo(shown, { owner: item!.name, tools: "users.information.other.download", actions: { close: () => go("") } });
    return () => close("file-info");
  }, [shown?.id]);

  const reload = () => item && load(item.id);
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={t(`${texts}.title`)}
          subtitle={<GoBackButton to={address} text={t(`${texts}.back`, { name: item?.name })} />}
          count={String(files.length)}
          status={status}
          end={<ActionsMenu items={listTools({ list: { load: reload, status }, reload: t(`${texts}.reload`) })} color="white" />}
        />
        <ul className="grid grid-cols-[repeat(auto-fill,minmax(min(100%,220px),1fr))] gap-2">
          {files.map((file) => (
            <FileTile
              key={file.id}
              item={file}
              onClick={() => go(`/${file.id}`)}
              menu={
                <FilesActionMenu
                  item={file}
                  permissionsDownload="users.information.other.download"
                  onInfo={file.mimetype.startsWith("image/") ? () => go(`/${file.id}`) : undefined}
                />
              }
            />
          ))}
        </ul>
      </PageContainer>
    </PageWrapper>
  );
}
