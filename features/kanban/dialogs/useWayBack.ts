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
  useEffect(() => {
    const { isOnBoard, isBoardBehind } = trail.current;
    trail.current = {
      isOnBoard: pathname === board,
      isBoardBehind: navigation === "PUSH" ? isOnBoard : navigation === "REPLACE" && isBoardBehind,
      at: location.href,
    };
  }, [key]);
  return () => {
    const { isBoardBehind, at } = trail.current;
    if (!isBoardBehind) void navigate(board, { replace: true });
    // whoever presses twice goes back once
    else if (at === location.href) void navigate(-1);
  };
}
