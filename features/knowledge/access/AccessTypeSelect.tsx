import { EditRegular, EyeRegular, KeyRegular, ProhibitedRegular } from "@fluentui/react-icons";
import FormControl from "@mui/material/FormControl";
import MenuItem from "@mui/material/MenuItem";
import Select from "@mui/material/Select";
import { useTranslation } from "react-i18next";
import type { AccessType } from "#common/records/knowledge.ts";

const icons = { view: EyeRegular, edit: EditRegular, full: KeyRegular, close: ProhibitedRegular };
const types: AccessType[] = ["view", "edit", "full", "close"];
export const defaultAccess: AccessType = "edit";

type AccessTypeSelectProps = {
  /** Name of the person, department or position, for the accessible label. */
  name: string;
  selected?: AccessType;
  /** Whether everybody can read the article, so that reading can be neither granted nor denied. */
  isPublic: boolean;
  disabled?: boolean;
  onChange: (type: AccessType) => void;
};

/** Selects the access to an article. */
export function AccessTypeSelect({ name, selected = defaultAccess, isPublic, disabled, onChange }: AccessTypeSelectProps) {
  const { t } = useTranslation("knowledge");
  const isAvailable = (type: AccessType) => !isPublic || type === "edit" || type === "full";
  // an article that has become public can be read by everybody, also by those whose access was "close"
  const shownType = isAvailable(selected) ? selected : "view";
  const shownTypes = types.filter((type) => isAvailable(type) || type === shownType);
  const text = (type: AccessType) => t(`knowledge:components.accessList.${type}`);
  return (
    // without its own form control, the select would show the focus of the field that contains it
    <FormControl className="flex-none">
      <Select
        size="small"
        value={shownType}
        disabled={disabled}
        className="h-6 flex-none bg-transparent! text-xs [&_.MuiSelect-select]:py-0! [&_.MuiSelect-select]:leading-6! [&_fieldset]:border-transparent!"
        inputProps={{ "aria-label": `${t("knowledge:components.accessList.label")} ${name}` }}
        renderValue={text}
        onChange={({ target }) => onChange(target.value)}
      >
        {shownTypes.map((type) => {
          const Icon = icons[type];
          return (
            <MenuItem key={type} value={type} className="gap-2">
              <Icon fontSize={16} />
              {text(type)}
            </MenuItem>
          );
        })}
      </Select>
    </FormControl>
  );
}
