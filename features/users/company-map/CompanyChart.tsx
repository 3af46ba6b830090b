/*
 * Draws the tree that `layOutMap` computes from the departments, the loaded columns and the set of
 * open ids. Pressing a card's button changes that set, which yields a new layout, and asks the
 * parent for employees through `onOpen`. They come back as `columns` and lay the tree out again.
 * Cards and connecting lines share the coordinates of one drawing, which `usePanZoom` moves inside
 * the frame. After a layout change, the drawing is shifted so that the pressed button stays where
 * it was.
 */
import { useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { DepartmentCard, FoldButton, type PersonLink } from "./MapCards.tsx";
import { companyId, layOutMap, lineToParent, type MapColumns, type MapDepartment, type MapNode } from "./mapTree.ts";
import { PeopleColumn } from "./PeopleColumn.tsx";
import { usePanZoom } from "./usePanZoom.ts";

type CompanyChartProps = {
  company: string;
  departments: MapDepartment[];
  /** Loaded employees by department; those without one are under `companyId`. */
  columns: MapColumns;
  linkTo: PersonLink;
  /** Called when a department is opened, to load its employees. */
  onOpen: (department: Id) => void;
  /** Called to load more employees of a department. */
  onMore: (department: Id) => void;
};

const transition = "transition-transform duration-200 ease-out";

/** Shows the company as a tree of departments that can be expanded, with their employees below. */
export function CompanyChart({ company, departments, columns, linkTo, onOpen, onMore }: CompanyChartProps) {
  const { t } = useTranslation("users");
  // The root starts open, so the first level is visible without a click.
  const [open, setOpen] = useState<ReadonlySet<Id>>(new Set([companyId]));
  // The layout must keep its identity while its inputs are unchanged, because the effect below
  // runs whenever `root` is a new object.
  const root = useMemo(() => layOutMap(company, departments, columns, open), [company, departments, columns, open]);
  const { frame, drawing, listeners, moveBy } = usePanZoom({ top: 92 });

  // keeps the last pressed button under the pointer when the layout changes
  const pressed = useRef({ id: companyId, x: 0 });
  const keepButtonInPlace = useEffectEvent(() => {
    // If the pressed node is no longer in the tree, its last position is used, which results in no
    // movement.
    const x = root.find(({ data }) => data.id === pressed.current.id)?.x ?? pressed.current.x;
    // If the button was at 300 and the new layout puts it at 420, the drawing is moved by 300 -
    // 420 = -120.
    if (x !== pressed.current.x) moveBy(pressed.current.x - x);
    // Later changes, such as employees arriving after the click, are measured from the new
    // position. Otherwise the same shift would be applied twice.
    pressed.current.x = x;
  });
  // A layout effect runs before the browser paints, so the new layout isn't shown first without
  // its correction.
  useLayoutEffect(() => keepButtonInPlace(), [root]);

  function toggle({ x, data: { id } }: MapNode) {
    // Stores the position from before the change, which has to happen before the new layout is
    // computed.
    pressed.current = { id, x };
    // Creates a new set, since React and `useMemo` compare by identity. Closing a department
    // leaves the ids of nested ones in the set, so they are still marked open when it is opened
    // again.
    setOpen(open.has(id) ? new Set([...open].filter((other) => other !== id)) : new Set([...open, id]));
    // employees without a department are loaded with the page
    if (!open.has(id) && id !== companyId) onOpen(id);
  }

  // Calls itself for the children, whose list is a sibling of the card's element and not inside
  // it. Their coordinates therefore aren't added to the parent's transform.
  function renderNode(node: MapNode) {
    const { x, y, data, children } = node;
    if (data.type === "spacer") return null;
    const isDepartment = data.type === "department";
    const isOpen = open.has(data.id);
    const loaded = columns[data.id];
    // Only the first page shows a spinner on the department's button. Later pages show it on the
    // button in the column.
    const isLoadingFirstPage = isOpen && !!loaded?.isLoading && !loaded.people.length;
    const style = { transform: `translate(${x}px, ${y}px)` };
    // the negative margins are half of the card's size, which centres it on its position
    const className = `absolute transition-[transform,opacity] duration-200 ease-out starting:opacity-0 ${isDepartment ? "-mt-[75px] -ml-[137.5px]" : "-mt-[30px] -ml-[125px]"}`;
    return (
      <li key={data.id}>
        <div style={style} className={className}>
          {isDepartment ? (
            <>
              <DepartmentCard department={data.department} linkTo={linkTo} />
              {data.canOpen && (
                <FoldButton label={data.department.name} isOpen={isOpen} isLoading={isLoadingFirstPage} onClick={() => toggle(node)} />
              )}
            </>
          ) : (
            <PeopleColumn column={data.column} linkTo={linkTo} onMore={() => onMore(node.parent!.data.id)} />
          )}
        </div>
        {isDepartment && children && <ul>{children.map(renderNode)}</ul>}
      </li>
    );
  }

  return (
    <div
      ref={frame}
      {...listeners}
      role="group"
      aria-label={t("users:pages.usersDepartmentsTree.title")}
      className="relative size-full cursor-move touch-none overflow-hidden bg-[radial-gradient(circle_at_1px_1px,var(--art)_1px,transparent_1.2px)] bg-size-[24px_24px] select-none"
    >
      <div ref={drawing} className={`absolute top-0 left-0 size-0 origin-top-left ${transition}`}>
        <svg
          aria-hidden
          width={1}
          height={1}
          className="pointer-events-none absolute overflow-visible fill-none stroke-art-strong stroke-2"
        >
          {root
            .descendants()
            .filter(({ parent, data }) => parent && data.type !== "spacer")
            .map((node) => (
              <path key={node.data.id} d={lineToParent(node)} className="transition-[d,opacity] duration-200 ease-out starting:opacity-0" />
            ))}
        </svg>
        <ul>{renderNode(root)}</ul>
      </div>
    </div>
  );
}
