import { ChevronDown16Regular, ChevronLeft20Regular, ChevronRight20Regular } from "@fluentui/react-icons";
import MuiTablePagination, { type TablePaginationProps } from "@mui/material/TablePagination";

const select =
  "mr-5 ml-0.5 text-xs font-semibold text-text [&_.MuiSelect-icon]:top-1/2 [&_.MuiSelect-icon]:right-0 [&_.MuiSelect-icon]:-translate-y-1/2 " +
  "[&_.MuiSelect-select]:min-h-4 [&_.MuiSelect-select]:rounded-sm [&_.MuiSelect-select]:py-1 [&_.MuiSelect-select]:pr-5 [&_.MuiSelect-select]:pl-1 " +
  "max-sm:[&_.MuiSelect-select]:py-3";
const small = "m-0 text-xs font-medium text-muted";

/** The paging below a table or a list of cards. */
export function TablePagination({ page, count, rowsPerPage, ...props }: TablePaginationProps) {
  // after a deletion the page may lie beyond the last one until the list has loaded again
  const lastPage = Math.max(0, Math.ceil(count / rowsPerPage) - 1);
  return (
    <MuiTablePagination
      component="div"
      size="small"
      rowsPerPageOptions={[5, 10, 25]}
      className="flex-none overflow-hidden border-t border-line p-0 max-sm:border-0"
      count={count}
      page={Math.min(page, lastPage)}
      rowsPerPage={rowsPerPage}
      slots={{ actions: { previousButtonIcon: ChevronLeft20Regular, nextButtonIcon: ChevronRight20Regular } }}
      slotProps={{
        toolbar: { className: "h-11 min-h-0 justify-between pr-2 pl-4 max-sm:h-13 max-sm:pr-0 max-sm:pl-1" },
        spacer: { className: "max-sm:hidden" },
        selectLabel: { className: `${small} max-lg:hidden` },
        displayedRows: { className: small },
        select: {
          IconComponent: ChevronDown16Regular,
          className: select,
        },
        actions: { previousButton: { className: "ml-0" } },
      }}
      {...props}
    />
  );
}
