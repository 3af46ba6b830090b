import type { CSSProperties } from "react";
import { useTranslation } from "react-i18next";
import type { Employee } from "#core/records/employee.ts";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { UsersActionMenu } from "../actions/UsersActionMenu.tsx";
import { useUser } from "../store.ts";
import { useMayRead } from "../useMayRead.ts";
import { mainPieces, sidePieces, type ProfilePiece } from "./pieces.tsx";

function Column({ pieces, item }: { pieces: ProfilePiece[]; item: Employee }) {
  const mayRead = useMayRead(item.id);
  return (
    // on a phone the pieces of both columns stand in one
    <div className="grid min-w-0 gap-2 max-sm:contents">
      {pieces
        .filter(({ reads }) => !reads || mayRead(reads))
        .map(({ place, draw }) => (
          <div key={place} style={{ "--place": place } as CSSProperties} className="min-w-0 empty:hidden max-sm:order-(--place)">
            {draw(item)}
          </div>
        ))}
    </div>
  );
}

/** All that the viewer may know of an employee. */
export function UsersInfoPage() {
  const { t } = useTranslation("users");
  const { item } = useUser();
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={item?.name}
          subtitle={<GoBackButton to="/users" text={t("users:pages.info.goBackButtonTitle")} />}
          end={item && <UsersActionMenu item={item} />}
        />
        {item && (
          <div className="grid items-start gap-2 sm:grid-cols-[minmax(0,2fr)_minmax(0,1fr)]">
            <Column pieces={mainPieces} item={item} />
            <Column pieces={sidePieces} item={item} />
          </div>
        )}
      </PageContainer>
    </PageWrapper>
  );
}
