// A real server on this machine. Sends the answer that belongs to the path, as it stands, and hangs up; after
// "keep-alive" it only stops listening. Other paths are never answered.
#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <map>
#include <string>
#include <thread>
#include <vector>

class TinyServer {
public:
    TinyServer(std::initializer_list<std::pair<const std::string, std::string>> answers) : _answers(answers) {
        _socket = socket(AF_INET, SOCK_STREAM, 0);
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        bind(_socket, reinterpret_cast<sockaddr*>(&address), size);
        listen(_socket, 16);
        getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
        url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port)) + "/";
        _worker = std::thread([this] { serve(); });
    }
    ~TinyServer() {
        shutdown(_socket, SHUT_RDWR);  // ends accept()
        _worker.join();
        close(_socket);
        for (int client : _silent) close(client);
    }

    std::string url;
    std::string posted;  // the last request with a body

private:
    void serve() {
        for (int client; (client = accept(_socket, nullptr, nullptr)) >= 0;) {
            std::string request = readRequest(client);
            if (request.starts_with("POST")) posted = request;
            size_t start = request.find('/') + 1;
            auto answer = _answers.find(request.substr(start, request.find(' ', start) - start));
            if (answer == _answers.end()) {
                _silent.push_back(client);
                continue;
            }
            (void)!write(client, answer->second.data(), answer->second.size());
            bool isKept = answer->second.find("keep-alive") != std::string::npos;
            isKept ? _silent.push_back(client) : void(close(client));
        }
    }

    static std::string readRequest(int client) {
        std::string request;
        char bytes[4096];
        size_t whole = std::string::npos;
        while (request.size() < whole) {
            ssize_t count = read(client, bytes, sizeof bytes);
            if (count <= 0) break;
            request.append(bytes, size_t(count));
            size_t head = request.find("\r\n\r\n"), length = request.find("Content-Length: ");
            if (head == std::string::npos) continue;
            whole = head + 4 + (length < head ? std::stoul(request.substr(length + 16)) : 0);
        }
        return request;
    }

    std::map<std::string, std::string> _answers;
    std::vector<int> _silent;
    std::thread _worker;
    int _socket;
};
