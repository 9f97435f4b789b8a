export { LocalDatePicker as DatePicker } from './local';
