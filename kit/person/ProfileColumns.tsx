import type { CSSProperties, ReactNode } from "react";

/** One of the cards that tell of a person. */
export type ProfilePiece<T> = {
  /** Its place where all pieces stand in one column. Without one it is not shown there. */
  place?: number;
  /** A member of the record that the viewer must be allowed to read. */
  reads?: string;
  draw: (item: T) => ReactNode;
};

type ColumnProps<T> = { pieces: ProfilePiece<T>[]; item: T; mayRead: (member: string) => boolean };

const Column = <T,>({ pieces, item, mayRead }: ColumnProps<T>) => (
  // on a phone the pieces of both columns stand in one
  <div className="grid min-w-0 gap-2 max-sm:contents">
    {pieces
      .filter(({ reads }) => !reads || mayRead(reads))
      .map(({ place, draw }, index) => (
        <div
          key={index}
          style={{ "--place": place } as CSSProperties}
          className={`min-w-0 empty:hidden ${place ? "max-sm:order-(--place)" : "max-sm:hidden"}`}
        >
          {draw(item)}
        </div>
      ))}
  </div>
);

type ProfileColumnsProps<T> = Omit<ColumnProps<T>, "pieces"> & { main: ProfilePiece<T>[]; side: ProfilePiece<T>[] };

/** All that the viewer may know of a person: a wide column, a narrow one beside it, and on a phone a single one. */
export const ProfileColumns = <T,>({ main, side, ...shared }: ProfileColumnsProps<T>) => (
  <div className="grid items-start gap-2 sm:grid-cols-[minmax(0,2fr)_minmax(0,1fr)]">
    <Column pieces={main} {...shared} />
    <Column pieces={side} {...shared} />
  </div>
);
