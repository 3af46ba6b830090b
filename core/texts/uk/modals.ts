/**
 * Ukrainian texts for dialogs: default buttons, selecting items, changing a password and uploading
 * an avatar. Counts follow a colon, as in "Вибрано: {{number}}", so one wording suits 1, 2 and 5
 * without plural forms. The texts with «{{section}}» receive the section's name at run time, so
 * the test of quoted names does not look it up. The placeholders must stay the same as in English.
 */
export default {
  defaultCancel: "Скасувати",
  defaultConfirm: "Підтвердити",
  defaultClose: "Закрити",
  selectModal: {
    title: "Виберіть елементи",
    select: "Вибрано: {{number}}. Змінити",
    gone: "Недоступно",
    inputLabel: { search: "Пошук" },
    tooltip: {
      sortAZ: "Сортувати А–Я",
      selectAll: "Вибрати все",
      deselectAll: "Скасувати вибір",
      clear: "Очистити",
      chooseFromList: "Вибрати зі списку",
      filters: "Фільтри",
      info: "Найбільша кількість параметрів фільтра: {{total}}. Залишилося: {{remain}}",
    },
    buttonLabel: {
      select: "Вибрати",
      cancel: "Скасувати",
      loadMore: "Завантажити ще…",
      loading: "Завантаження…",
    },
    infoText: {
      noMatchingItems: "Нічого не знайдено",
      noRecords: "Поки що немає з чого вибирати.",
      addRecord: "Додайте в розділі «{{section}}»",
      othersAdd: "Додати може той, хто відповідає за розділ «{{section}}».",
    },
    listItem: {
      itemName: {
        eventsList: "Мої події",
        todayAbsent: "Співробітники: відсутні",
        availableDays: "Мої доступні дні відсутності",
        birthdays: "Співробітники: дні народження",
        anniversary: "Співробітники: річниці роботи",
      },
    },
  },
  changePassword: {
    title: "Змінити пароль",
    buttons: { cancel: "Скасувати", submit: "Змінити" },
  },
  uploadAvatar: { fileType: "Файл має бути зображенням у форматі JPEG або PNG" },
};
