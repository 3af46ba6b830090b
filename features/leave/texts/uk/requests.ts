/*
 * Supplies the Ukrainian wording for leave requests, from filling in the form to deciding on a
 * request and finding it in the list. The form texts and the field errors are local objects that
 * reach callers only through the exported tree, where the shared status names are added. The key
 * paths are the contract with the interface, and so are the names inside double braces.
 */
import { statuses } from "./constants.ts";

/**
 * Plural endings follow the Ukrainian rules that i18next applies to `count`: 1 and 31 give «день»,
 * 2 gives «дні», 7 and 12 give «днів», and a fraction such as 2.5 gives «дня». All four are
 * needed, since a request for part of a day can produce a fraction. The limit messages build
 * {{metric}} into the sentence, so it must carry both number and unit: «2 тижні» gives «щонайменше
 * за 2 тижні до початку відсутності». `negativeBalance` and `allowRequestsExceedingBalance` share
 * one wording but are separate keys, so a change to one has to be repeated in the other.
 */
const form = {
  draft: { noData: "Порожня заявка" },
  buttonLabel: { createAnyway: "Усе одно подати" },
  fieldLabel: {
    start: "Дата початку",
    end: "Дата завершення",
    partialRequest: "На частину дня",
    hoursNumber: "Кількість годин",
    timeOff: "День відсутності",
    dayPart: "Частина дня",
  },
  alert: {
    noPolicy: "Співробітнику ще не призначено політики відсутностей. Це може зробити той, хто керує політиками.",
    negativeBalance: "Не можна подати заявку понад доступний баланс",
    requestDays_one: "Заявка на {{count}} день",
    requestDays_few: "Заявка на {{count}} дні",
    requestDays_many: "Заявка на {{count}} днів",
    requestDays_other: "Заявка на {{count}} дня",
    balanceDays_one: "Залишиться {{count}} день",
    balanceDays_few: "Залишиться {{count}} дні",
    balanceDays_many: "Залишиться {{count}} днів",
    balanceDays_other: "Залишиться {{count}} дня",
    minDaysPerRequest: "Найменша дозволена кількість днів в одній заявці: {{count}}",
    maxDaysPerRequest: "Найбільша дозволена кількість днів в одній заявці: {{count}}",
    maxRequestDaysPerPeriod: "Найбільша дозволена кількість днів за {{metric}}: {{count}}",
    minPeriodBeforeRequest: "Заявку треба подати щонайменше за {{metric}} до початку відсутності",
    maxPeriodBeforeRequest: "Заявку можна подати щонайбільше за {{metric}} до початку відсутності",
    minPeriodBetweenRequests: "Між двома заявками має минути щонайменше {{metric}}",
    prohibitRequestsDuringTestPeriod: "Під час випробувального терміну заявки не приймаються",
    prohibitRequestsDuringPostHirePeriod: "Заявки не приймаються, доки після прийняття на роботу не мине {{metric}}",
    allowRequestsExceedingBalance: "Не можна подати заявку понад доступний баланс",
  },
};

/**
 * The keys under a field name the reason for the error: `required` for a missing value, `invalid`
 * for a date that does not exist, and the order reasons for a start after the end. With both dates
 * on 5 May neither order message applies, as both say "not later" or "not earlier".
 */
const validation = {
  userId: { required: "Виберіть співробітника" },
  leavePolicyId: { required: "Виберіть тип" },
  startDate: {
    required: "Виберіть дату початку",
    invalid: "Такої дати початку немає",
    mustBeLess: "Дата початку має бути не пізнішою за дату завершення",
  },
  endDate: {
    required: "Виберіть дату завершення",
    invalid: "Такої дати завершення немає",
    mustBeGreater: "Дата завершення має бути не ранішою за дату початку",
  },
  dayOff: "Вибрані дні неробочі, заявка на відсутність не потрібна",
  hoursNumber: { required: "Виберіть кількість годин" },
  dayPart: { required: "Виберіть частину дня" },
  note: { required: "Додайте нотатку" },
};

/**
 * `statuses` is mounted by reference, so a status added to the shared constants appears here
 * without an edit. `nobody` and `userDeleted` cover two different gaps: no one was appointed, or
 * the appointed person's account is gone.
 */
export const requests = {
  components: {
    form,
    forms: { validation },
    actionMenu: { title: { cancel: "Скасувати" } },
    mainInfoBox: { policyType: "Тип", status: "Статус", amountDays: "Кількість днів", time: "Час", note: "Нотатки" },
    status: statuses,
    responsibleUsersInfoBox: {
      title: "Відповідальні співробітники",
      by: "Рішення: {{name}}",
      responsible: "Хто відповідає",
      responsibleUser: "Відповідальний співробітник",
      nobody: "Нікого не призначено",
      userDeleted: "Співробітника видалено",
      approve: "Погодити",
      reject: "Відхилити",
    },
    filters: {
      responsibleIds: { label: "Відповідальні співробітники", placeholder: "Виберіть відповідальних співробітників" },
      startDate: { label: "Дата початку", placeholder: "Виберіть дату початку" },
      endDate: { label: "Дата завершення", placeholder: "Виберіть дату завершення" },
      status: { label: "Статус", placeholder: "Виберіть статус" },
      all: "Усі",
    },
  },
  pages: {
    list: {
      pageTitle: { requests: "Заявки" },
      columnTitle: { user: "Співробітник", policyType: "Тип", status: "Статус", dates: "Дати" },
      noResponsibleUsers: "Немає відповідальних співробітників",
      inputPlaceholder: { search: "Пошук заявок" },
      tooltip: { reloadList: "Оновити список заявок", toggleFilter: "Показати або сховати фільтр", addRequest: "Подати заявку" },
    },
    create: { title: { addRequest: "Подати заявку" }, buttons: { backToRequests: "Назад до заявок" } },
    info: { goBackButtonTitle: "Назад до заявок" },
  },
  module: {
    notification: {
      create: { message: "Заявку на відсутність «{{message}}» створено" },
      update: { message: "Заявку на відсутність «{{message}}» оновлено" },
      delete: { message: "Заявку на відсутність «{{message}}» видалено" },
    },
  },
};
