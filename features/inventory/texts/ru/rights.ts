/*
 * Pairs each inventory permission with its Russian title and explanation. The first argument heads
 * the block, and the keys must match the permission strings exactly, since they are identifiers
 * and are not translated.
 */
import { permissionsTexts } from "#core/texts/permissionsTexts.ts";

export const rolesBlock = permissionsTexts<"inventories">("Инвентарь", {
  "inventories.module.read": ["Инвентарь: просмотр", "Доступ к списку инвентаря и информации о нем."],
  "inventories.types.read": ["Типы инвентаря: просмотр", "Доступ к странице типов инвентаря и информации о них."],
  "inventories.module.write": [
    "Инвентарь: создание, редактирование, удаление",
    "Возможность создавать, редактировать и удалять инвентарь.",
  ],
  "inventories.types.write": [
    "Типы инвентаря: создание, редактирование, удаление",
    "Возможность создавать, редактировать и удалять типы инвентаря.",
  ],
});
