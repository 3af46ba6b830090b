import { useEffect, useRef } from "react";
import { useLocation, useNavigate, useNavigationType } from "react-router";

/**
 * Leads from a dialog's address back to the board's. Where that is the entry before, it goes there, so that going back from
 * the board does not open the dialog again.
 */
export function useWayBack(board: string) {
  const navigate = useNavigate();
  const navigation = useNavigationType();
  const { pathname, key } = useLocation();
  const trail = useRef({ isOnBoard: false, isBoardBehind: false, at: "" });
  // whoever went back and forward again finds a dialog where it was
  const seen = useRef(new Map<string, boolean>());
  useEffect(() => {
    const { isOnBoard, isBoardBehind } = trail.current;
    const behind = { PUSH: isOnBoard, REPLACE: isBoardBehind, POP: !!seen.current.get(key) }[navigation];
    seen.current.set(key, behind);
    trail.current = { isOnBoard: pathname === board, isBoardBehind: behind, at: location.href };
  }, [key]);
  return () => {
    const { isBoardBehind, at } = trail.current;
    if (!isBoardBehind) void navigate(board, { replace: true });
    // whoever presses twice goes back once
    else if (at === location.href) void navigate(-1);
  };
}
