import { FormPage } from '@/components/Layout/FormPage';
import { MoneyRequests } from './MoneyRequests';

const style = { paddingHorizontal: 0 };

export const ReceivedRequestList = () => (
  <FormPage style={style}>
    <MoneyRequests of="received" />
  </FormPage>
);

export const RequestSentList = () => (
  <FormPage style={style}>
    <MoneyRequests of="sent" />
  </FormPage>
);
