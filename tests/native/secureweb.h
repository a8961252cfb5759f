/*
 * Lets a client be tested over https within one process. The constructor prepares the certificate
 * and starts a thread, which accepts one connection after another and gives each the next reply;
 * the destructor wakes that thread and joins it.
 */
#pragma once

#include <openssl/pem.h>
#include <openssl/x509.h>

#include <asio.hpp>
#include <asio/ssl.hpp>
#include <string>
#include <thread>
#include <vector>

// An https server on this machine that gives the replies in turn, one to a connection. Its certificate is
// written to a file for the client to trust.
class SecureWeb {
 public:
  SecureWeb(const std::string& certificateFile, std::vector<std::string> replies) {
    // Must be done before the thread starts, as the thread uses tls_ without a lock.
    certify(certificateFile);
    thread_ = std::thread([this, replies = std::move(replies)] {
      for (const std::string& reply : replies) answer(reply);
    });
  }
  ~SecureWeb() {
    ::shutdown(door_.native_handle(),
               SHUT_RDWR);  // wakes the thread when fewer have come than it has replies
    thread_.join();
  }

  // The name has to match the certificate's, so it can't be 127.0.0.1.
  std::string url() const { return "https://localhost:" + std::to_string(door_.local_endpoint().port()); }

 private:
  void certify(const std::string& file) {
    EVP_PKEY* key = EVP_EC_gen("P-256");
    X509* certificate = X509_new();
    X509_NAME* name = X509_get_subject_name(certificate);
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("localhost"),
                               -1, -1, 0);
    // Issuer and subject are the same, so the certificate vouches for itself and the client needs
    // only this file.
    X509_set_issuer_name(certificate, name);
    X509_gmtime_adj(X509_getm_notBefore(certificate), -60);
    X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
    X509_set_pubkey(certificate, key);
    // Signed last, since the signature covers everything set above.
    X509_sign(certificate, key, EVP_sha256());
    SSL_CTX_use_certificate(tls_.native_handle(), certificate);
    SSL_CTX_use_PrivateKey(tls_.native_handle(), key);
    BIO* out = BIO_new_file(file.c_str(), "w");
    PEM_write_bio_X509(out, certificate);
    BIO_free(out);
    // The TLS context holds its own references to both.
    X509_free(certificate);
    EVP_PKEY_free(key);
  }

  void answer(const std::string& reply) {
    std::error_code error;
    asio::ssl::stream<asio::ip::tcp::socket> client(door_.accept(error), tls_);
    // After the shutdown each remaining reply ends here, and so does the loop.
    if (error) return;
    std::string request;
    client.handshake(asio::ssl::stream_base::server, error);
    asio::read_until(client, asio::dynamic_buffer(request), "\r\n\r\n", error);
    // A reply is a status, with further headers if wanted, but without the last line break.
    asio::write(client,
                asio::buffer("HTTP/1.1 " + reply + "\r\nConnection: close\r\nContent-Length: 0\r\n\r\n"),
                error);
  }

  asio::io_context io_;
  asio::ssl::context tls_{asio::ssl::context::tls_server};
  // Built from io_, so it must be declared after it.
  asio::ip::tcp::acceptor door_{io_, {asio::ip::address_v4::loopback(), 0}};
  std::thread thread_;
};
