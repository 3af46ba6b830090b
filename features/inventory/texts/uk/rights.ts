/*
 * Pairs each inventory permission with its Ukrainian title and explanation. Within a pair the
 * order matters: the short title comes first and the description second.
 */
import { permissionsTexts } from "#core/texts/permissionsTexts.ts";

export const rolesBlock = permissionsTexts<"inventories">("Інвентар", {
  "inventories.module.read": ["Інвентар: перегляд", "Доступ до списку інвентарю та інформації про нього."],
  "inventories.types.read": ["Типи інвентарю: перегляд", "Доступ до сторінки типів інвентарю та інформації про них."],
  "inventories.module.write": ["Інвентар: створення, редагування, видалення", "Можливість створювати, редагувати й видаляти інвентар."],
  "inventories.types.write": [
    "Типи інвентарю: створення, редагування, видалення",
    "Можливість створювати, редагувати й видаляти типи інвентарю.",
  ],
});
